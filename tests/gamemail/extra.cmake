# The mail box over the pop-up layer, against the stand-in servers.
target_sources(test_gamemail PRIVATE $<TARGET_OBJECTS:gamemail> $<TARGET_OBJECTS:text>)
target_link_libraries(test_gamemail PRIVATE gamemail text stand_ins)
