# The renderers and the catalogue where they stand, with files of the stand-in content server.
foreach(package rw gamepetfigure gameclothinginfo)
  target_sources(test_figures PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_figures PRIVATE ${package})
endforeach()
target_link_libraries(test_figures PRIVATE stand_ins)
