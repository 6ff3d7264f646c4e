# The couple hall over the pop-up layer, against the stand-in servers; the figures come from their packages.
target_link_libraries(test_couple PRIVATE couple text index rw gamepetfigure stand_ins)
