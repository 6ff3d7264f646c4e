# The pet lobby in the whole game, against the stand-in servers.
target_link_libraries(test_gamepet PRIVATE gamepet gamepetinfo gamepetfigure text index stand_ins)
