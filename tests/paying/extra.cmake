# All packages where they stand, in the whole game against the stand-in servers.
get_property(packages GLOBAL PROPERTY PACKAGE_LIBRARIES)
list(TRANSFORM packages REPLACE "_library$" "")
target_link_libraries(test_paying PRIVATE ${packages} stand_ins)
