# The chests, the egg machine and the auction over the pop-up layer and in the whole game, against the stand-in servers.
target_link_libraries(test_treasures PRIVATE gameluckybox gamehappyegg gameah task gameclothinginfo rw text index stand_ins)
