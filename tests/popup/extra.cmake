# The screens of the package, tested where they stand.
target_sources(test_popup PRIVATE $<TARGET_OBJECTS:text>)
target_link_libraries(test_popup PRIVATE text)
