# The lucky wheel and the activities page over the pop-up layer and in the whole game, against the stand-in servers.
target_link_libraries(test_wheel PRIVATE gamewheel activities task text index stand_ins)
