target_link_libraries(test_protocol PRIVATE stand_ins)
qt_add_resources(test_protocol messages PREFIX / BASE ${folder}
                 FILES ${folder}/client_messages.txt ${folder}/server_messages.txt)
