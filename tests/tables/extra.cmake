# Tables of the game client among them.
target_link_libraries(test_tables PRIVATE text)
