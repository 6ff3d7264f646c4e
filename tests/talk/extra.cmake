# The table's chat, pickers and gifts where they stand, with pictures from the stand-in content server.
target_sources(test_talk PRIVATE $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:gameclothinginfo>)
target_link_libraries(test_talk PRIVATE text gameclothinginfo stand_ins)
