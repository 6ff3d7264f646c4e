# All packages where they stand, in the whole game against the stand-in servers.
get_property(packages GLOBAL PROPERTY PACKAGE_LIBRARIES)
list(TRANSFORM packages REPLACE "_library$" "")
target_link_libraries(test_paying PRIVATE ${packages} stand_ins)

# It takes longer than all others, so it runs in four parts, side by side and first.
foreach(part RANGE 3)
  set(name paying)
  if(part)
    set(name paying_${part})
    run_test(${name} test_paying $<TARGET_FILE:test_paying>)
  endif()
  set_property(TEST ${name} APPEND PROPERTY ENVIRONMENT GTEST_TOTAL_SHARDS=4 GTEST_SHARD_INDEX=${part})
  set_tests_properties(${name} PROPERTIES COST 1000)
endforeach()
