# Check-in and online award over the pop-up layer and in the whole game, against the stand-in servers.
foreach(package gamecheckin gameonlineaward text index)
  target_sources(test_rewards PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_rewards PRIVATE ${package})
endforeach()
target_link_libraries(test_rewards PRIVATE stand_ins)
