# The friend module in the whole game, against the stand-in servers.
target_link_libraries(test_friend PRIVATE friend text index stand_ins)
