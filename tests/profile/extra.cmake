# Profiles and ranking lists in the whole game, against the stand-in servers.
target_sources(test_profile PRIVATE $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index> $<TARGET_OBJECTS:rw>
                                    $<TARGET_OBJECTS:gamepetfigure>)
target_link_libraries(test_profile PRIVATE text index rw gamepetfigure stand_ins)
