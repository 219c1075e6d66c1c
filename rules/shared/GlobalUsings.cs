// Any creature in a battle, hero or monster, the client's or the server's.
global using Fighter = Brassfold.Cinderlot.Model.Shared.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Shared.Battle.ICreature>;
