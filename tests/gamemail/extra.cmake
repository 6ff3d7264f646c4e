# The mail box over the pop-up layer and in the whole game, against the stand-in servers.
target_link_libraries(test_gamemail PRIVATE gamemail text index stand_ins)
