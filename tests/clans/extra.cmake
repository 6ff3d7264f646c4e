# The clans and what they tell the servers: alone, and in the whole game against the stand-in servers.
target_link_libraries(test_clans PRIVATE family text index stand_ins)
