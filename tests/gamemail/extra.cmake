# The mail box over the pop-up layer and in the whole game, against the stand-in servers.
target_sources(test_gamemail PRIVATE $<TARGET_OBJECTS:gamemail> $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index>)
target_link_libraries(test_gamemail PRIVATE gamemail text index stand_ins)
