# The card over the pop-up layer, against the stand-in servers, with the figures of player and pet.
target_link_libraries(test_gamepetinfo PRIVATE gamepetinfo text index rw gamepetfigure stand_ins)
