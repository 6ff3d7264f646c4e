# The modules around the matches and the boards of the week, against the stand-in servers.
foreach(package gamematchprops gamematchticket halloffame matchinstructions matchscore soaringlist)
  target_sources(test_competition PRIVATE $<TARGET_OBJECTS:${package}>)
  target_link_libraries(test_competition PRIVATE ${package})
endforeach()
target_sources(test_competition PRIVATE $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index> $<TARGET_OBJECTS:rw>
                                        $<TARGET_OBJECTS:gamepetfigure>)
target_link_libraries(test_competition PRIVATE text index rw gamepetfigure stand_ins)
