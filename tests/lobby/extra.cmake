# The screens of the package, tested where they stand.
target_link_libraries(test_lobby PRIVATE text)
