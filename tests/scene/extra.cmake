# The table where it stands, with figures and places from the stand-in content server.
target_link_libraries(test_scene PRIVATE text rw gamepetfigure gameclothinginfo stand_ins)
