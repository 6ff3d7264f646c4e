# The quest board, the achievements, VIP days and the manual, against the stand-in servers.
foreach(package task gameachievement gamebuyvip gamemanual gameclothinginfo text index)
  target_sources(test_quests PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_quests PRIVATE ${package})
endforeach()
target_link_libraries(test_quests PRIVATE stand_ins)
