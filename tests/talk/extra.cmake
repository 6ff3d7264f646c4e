# The table's chat, pickers and gifts where they stand, with pictures from the stand-in content server.
target_sources(test_talk PRIVATE $<TARGET_OBJECTS:text>)
target_link_libraries(test_talk PRIVATE text stand_ins)
