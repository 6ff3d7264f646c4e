# The login screen and the game client where they stand, against the stand-in servers.
target_link_libraries(test_controller PRIVATE index text stand_ins)
qt_add_resources(test_controller controller_messages PREFIX / BASE ${CMAKE_CURRENT_SOURCE_DIR}/protocol
                 FILES ${CMAKE_CURRENT_SOURCE_DIR}/protocol/server_messages.txt)
