# The lucky wheel and the activities page over the pop-up layer and in the whole game, against the stand-in servers.
foreach(package gamewheel activities task text index)
  target_sources(test_wheel PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_wheel PRIVATE ${package})
endforeach()
target_link_libraries(test_wheel PRIVATE stand_ins)
