# Games as the stand-in servers played them, written down by their control order `record`.
target_link_libraries(test_engine PRIVATE stand_ins)
file(GLOB games CONFIGURE_DEPENDS ${folder}/games/*.txt)
qt_add_resources(test_engine games PREFIX / BASE ${folder} FILES ${games})
