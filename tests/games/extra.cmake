# Whole games in the running program, against the stand-in servers.
target_link_libraries(test_games PRIVATE index text stand_ins)
