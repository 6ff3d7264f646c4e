# Check-in and online award over the pop-up layer and in the whole game, against the stand-in servers.
target_link_libraries(test_rewards PRIVATE gamecheckin gameonlineaward text index stand_ins)
