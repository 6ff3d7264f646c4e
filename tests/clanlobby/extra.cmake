# The screens of the clans outside their rooms, alone and in the whole game, against the stand-in servers; the figures
# come from their packages.
target_link_libraries(test_clanlobby PRIVATE family text index rw gamepetfigure stand_ins)
