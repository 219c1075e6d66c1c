// A creature in a battle, either a hero or a monster, on client and server. The client has another IFighter with additional properties for
// its views.
global using IFighter = Brassfold.Cinderlot.Model.Shared.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Shared.Battle.ICreature>;
