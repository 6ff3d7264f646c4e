# The couple hall over the pop-up layer, against the stand-in servers; the figures come from their packages.
target_sources(test_couple PRIVATE $<TARGET_OBJECTS:couple> $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index> $<TARGET_OBJECTS:rw>
                                   $<TARGET_OBJECTS:gamepetfigure>)
target_link_libraries(test_couple PRIVATE couple text index rw gamepetfigure stand_ins)
