# The modules around the matches and the boards of the week, against the stand-in servers.
target_link_libraries(test_competition PRIVATE gamematchprops gamematchticket halloffame matchinstructions matchscore soaringlist text index rw gamepetfigure stand_ins)
