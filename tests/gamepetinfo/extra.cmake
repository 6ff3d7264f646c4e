# The card over the pop-up layer, against the stand-in servers, with the figures of player and pet.
set(packages gamepetinfo text index rw gamepetfigure)
foreach(package ${packages})
  target_sources(test_gamepetinfo PRIVATE $<TARGET_OBJECTS:${package}>)
endforeach()
target_link_libraries(test_gamepetinfo PRIVATE ${packages} stand_ins)
