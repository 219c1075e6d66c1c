// Any creature in a battle, hero or monster, the client's or the server's. The client's own IFighter adds what views follow.
global using IFighter = Brassfold.Cinderlot.Model.Shared.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Shared.Battle.ICreature>;
