# The clans' rooms over the pop-up layer; the figures come from their packages.
target_link_libraries(test_clanrooms PRIVATE family text index rw gamepetfigure stand_ins)
