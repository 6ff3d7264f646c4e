# The pet lobby in the whole game, against the stand-in servers.
foreach(package gamepet gamepetinfo gamepetfigure text index)
  target_sources(test_gamepet PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_gamepet PRIVATE ${package})
endforeach()
target_link_libraries(test_gamepet PRIVATE stand_ins)
