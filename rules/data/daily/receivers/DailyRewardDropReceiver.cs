namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads what the score chests hold, which must exist.</summary>
public sealed class DailyRewardDropReceiver() : FileReceiver<DailyRewardDropMap>("DailyRewardDrop.csv")
{
    protected override void ValidateRules(IStuff stuff) =>
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "DailyRewardDropMap", AddError);
}
