# The friend module in the whole game, against the stand-in servers.
target_sources(test_friend PRIVATE $<TARGET_OBJECTS:friend> $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index>)
target_link_libraries(test_friend PRIVATE friend text index stand_ins)
