# The results of a game and the host's settings, on a stage and in the whole game.
target_link_libraries(test_results PRIVATE text index stand_ins)
