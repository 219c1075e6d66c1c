namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the loot of squads, which must exist.</summary>
public sealed class MonsterSquadDropReceiver() : FileReceiver<MonsterSquadDropTable>("MonsterSquadDrop.csv")
{
    protected override void ValidateRules(IStuff stuff) =>
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "MonsterSquadDropTable", AddError);
}
