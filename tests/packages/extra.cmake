# A small module to load, as the build would put it into a package.
add_library(sample_library MODULE ${folder}/sample/News.cpp)
target_link_libraries(sample_library PRIVATE village)
qt_add_resources(sample_library sample_carried PREFIX / BASE ${folder}/sample/carried FILES ${folder}/sample/carried/news/today.txt)
target_include_directories(sample_library PRIVATE ${folder})
target_compile_definitions(test_packages PRIVATE SAMPLE_LIBRARY="$<TARGET_FILE:sample_library>")
add_dependencies(test_packages sample_library)

# The screen saver's bus, where this machine can have one.
run_test(packages_with_bus test_packages ${CMAKE_CURRENT_SOURCE_DIR}/with_keyring.sh
         $<TARGET_FILE:test_packages> --gtest_filter=Device.Keeps*)

# All packages run in one process, so a class of one must not carry the name of another's or of a shared one.
get_property(libraries GLOBAL PROPERTY PACKAGE_LIBRARIES)
set(files ${libraries})
list(TRANSFORM files REPLACE "(.+)" "$<TARGET_FILE:\\1>")
run_test(package_names "${libraries}" ${folder}/names_are_unique.sh $<TARGET_FILE:village> ${files})

run_test(package_stamp build.ninja
         ${CMAKE_COMMAND} -P ${folder}/stamp.cmake ${CMAKE_SOURCE_DIR}/cmake/make_stamp.cmake ${CMAKE_CURRENT_BINARY_DIR}/stamp)
