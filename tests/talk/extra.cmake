# The table's chat, pickers and gifts where they stand, with pictures from the stand-in content server.
target_link_libraries(test_talk PRIVATE text gameclothinginfo stand_ins)
