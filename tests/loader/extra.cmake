# A login screen that notes down what the loader asks of it.
add_library(sample_login MODULE ${folder}/sample/SampleLogin.cpp)
target_link_libraries(sample_login PRIVATE village)
target_include_directories(sample_login PRIVATE ${folder})
target_compile_definitions(test_loader PRIVATE SAMPLE_LOGIN="$<TARGET_FILE:sample_login>")
add_dependencies(test_loader sample_login client packages)
target_link_libraries(test_loader PRIVATE loader stand_ins)
