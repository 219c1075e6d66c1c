// A hero or monster in a battle, for client and server. The client's IFighterModel adds properties for its views.
global using IFighter = Brassfold.Cinderlot.Model.Shared.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Shared.Battle.ICreature>;
