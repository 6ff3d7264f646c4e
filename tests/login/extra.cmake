# The screens of the package, tested where they stand.
target_sources(test_login PRIVATE $<TARGET_OBJECTS:index>)
target_link_libraries(test_login PRIVATE index)
