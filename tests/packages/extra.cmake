# A small module to load, as the build would put it into a package.
add_library(sample_library MODULE ${folder}/sample/News.cpp)
target_link_libraries(sample_library PRIVATE village)
qt_add_resources(sample_library sample_carried PREFIX / BASE ${folder}/sample/carried FILES ${folder}/sample/carried/news/today.txt)
target_include_directories(sample_library PRIVATE ${folder})
target_compile_definitions(test_packages PRIVATE SAMPLE_LIBRARY="$<TARGET_FILE:sample_library>")
add_dependencies(test_packages sample_library)

# The screen saver's bus, where this machine can have one.
add_test(NAME packages_with_bus COMMAND ${CMAKE_CURRENT_SOURCE_DIR}/with_keyring.sh
         $<TARGET_FILE:test_packages> --gtest_filter=Device.Keeps*)
set_tests_properties(packages_with_bus PROPERTIES SKIP_RETURN_CODE 77 TIMEOUT 60
  ENVIRONMENT "QT_QPA_PLATFORM=offscreen;LSAN_OPTIONS=suppressions=${CMAKE_CURRENT_SOURCE_DIR}/leaks.txt")

# All packages run in one process, so a class of one must not carry the name of another's or of a shared one.
get_property(libraries GLOBAL PROPERTY PACKAGE_LIBRARIES)
list(TRANSFORM libraries REPLACE "(.+)" "$<TARGET_FILE:\\1>")
add_test(NAME package_names COMMAND ${folder}/names_are_unique.sh $<TARGET_FILE:village> ${libraries})

add_test(NAME package_stamp
         COMMAND ${CMAKE_COMMAND} -P ${folder}/stamp.cmake ${CMAKE_SOURCE_DIR}/cmake/make_stamp.cmake ${CMAKE_CURRENT_BINARY_DIR}/stamp)
