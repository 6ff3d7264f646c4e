# The remembered password again, with a real credential storage, where this machine has one.
add_test(NAME common_with_keyring
         COMMAND ${CMAKE_CURRENT_SOURCE_DIR}/with_keyring.sh $<TARGET_FILE:test_common> --gtest_filter=*Password*)
set_tests_properties(common_with_keyring PROPERTIES SKIP_RETURN_CODE 77 TIMEOUT 60
  ENVIRONMENT "QT_QPA_PLATFORM=offscreen;LSAN_OPTIONS=suppressions=${CMAKE_CURRENT_SOURCE_DIR}/leaks.txt")
