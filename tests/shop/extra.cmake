# The shop over the pop-up layer and in the whole game, against the stand-in servers.
target_link_libraries(test_shop PRIVATE gameclothinginfo rw gamepetfigure text index stand_ins)
