# The results of a game and the host's settings, on a stage and in the whole game.
target_sources(test_results PRIVATE $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index>)
target_link_libraries(test_results PRIVATE text index stand_ins)
