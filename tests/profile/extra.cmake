# Profiles and ranking lists in the whole game, against the stand-in servers.
target_link_libraries(test_profile PRIVATE text index rw gamepetfigure stand_ins)
