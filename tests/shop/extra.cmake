# The shop over the pop-up layer and in the whole game, against the stand-in servers.
target_sources(test_shop PRIVATE $<TARGET_OBJECTS:gameclothinginfo> $<TARGET_OBJECTS:rw> $<TARGET_OBJECTS:gamepetfigure>
    $<TARGET_OBJECTS:text> $<TARGET_OBJECTS:index>)
target_link_libraries(test_shop PRIVATE gameclothinginfo rw gamepetfigure text index stand_ins)
