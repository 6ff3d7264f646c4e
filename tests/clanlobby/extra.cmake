# The screens of the clans outside their rooms, against the stand-in servers; the figures come from their packages.
target_sources(test_clanlobby PRIVATE $<TARGET_OBJECTS:family> $<TARGET_OBJECTS:rw> $<TARGET_OBJECTS:gamepetfigure>)
target_link_libraries(test_clanlobby PRIVATE family rw gamepetfigure stand_ins)
