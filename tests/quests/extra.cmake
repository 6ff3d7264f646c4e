# The quest board, the achievements, VIP days and the manual, against the stand-in servers.
target_link_libraries(test_quests PRIVATE task gameachievement gamebuyvip gamemanual gameclothinginfo text index stand_ins)
