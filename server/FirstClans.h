#pragma once
// The clans that are there from the beginning: the house's own and those of the ready accounts.
class World;

void bringFirstClans(World& world);
