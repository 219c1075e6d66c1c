global using Replica =
    Brassfold.Cinderlot.Model.Shared.Battle.BattleProcessor<Brassfold.Cinderlot.Lib.Model.BattleModel.FightCreatureModel>;
