# The chests, the egg machine and the auction over the pop-up layer and in the whole game, against the stand-in servers.
foreach(package gameluckybox gamehappyegg gameah task gameclothinginfo rw text index)
  target_sources(test_treasures PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_treasures PRIVATE ${package})
endforeach()
target_link_libraries(test_treasures PRIVATE stand_ins)
