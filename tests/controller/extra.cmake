# The game client where it stands, against the stand-in servers.
target_sources(test_controller PRIVATE $<TARGET_OBJECTS:text>)
target_link_libraries(test_controller PRIVATE text stand_ins)
