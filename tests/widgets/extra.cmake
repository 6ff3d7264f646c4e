# Dialogs of the game client among them.
target_link_libraries(test_widgets PRIVATE text)
