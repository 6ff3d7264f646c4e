# The screens around the pet lobby, without the lobby; pictures and pets come from the stand-in servers.
target_link_libraries(test_petscreens PRIVATE gamepet gamepetfigure stand_ins)
