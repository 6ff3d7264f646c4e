# The screens of the clans outside their rooms, alone and in the whole game, against the stand-in servers; the figures
# come from their packages.
target_sources(test_clanlobby PRIVATE $<TARGET_OBJECTS:family> $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index> $<TARGET_OBJECTS:rw>
                                      $<TARGET_OBJECTS:gamepetfigure>)
target_link_libraries(test_clanlobby PRIVATE family text index rw gamepetfigure stand_ins)
