# The remembered password again, with a real credential storage, where this machine has one.
run_test(rules_with_keyring test_rules ${CMAKE_CURRENT_SOURCE_DIR}/with_keyring.sh
         $<TARGET_FILE:test_rules> --gtest_filter=*Password*)
