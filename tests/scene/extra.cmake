# The table where it stands, with figures and places from the stand-in content server.
foreach(package text rw gamepetfigure gameclothinginfo)
  target_sources(test_scene PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_scene PRIVATE ${package})
endforeach()
target_link_libraries(test_scene PRIVATE stand_ins)
