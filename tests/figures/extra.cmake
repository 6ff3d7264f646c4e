# The renderers and the catalogue where they stand, with files of the stand-in content server.
target_link_libraries(test_figures PRIVATE rw gamepetfigure gameclothinginfo stand_ins)
