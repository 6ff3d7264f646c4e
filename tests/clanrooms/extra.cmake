# The clans' rooms over the pop-up layer; the figures come from their packages.
target_sources(test_clanrooms PRIVATE $<TARGET_OBJECTS:family> $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index> $<TARGET_OBJECTS:rw>
                                      $<TARGET_OBJECTS:gamepetfigure>)
target_link_libraries(test_clanrooms PRIVATE family text index rw gamepetfigure stand_ins)
