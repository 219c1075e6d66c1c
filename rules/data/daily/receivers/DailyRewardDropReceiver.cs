namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads what the score chests hold, which must exist.</summary>
public sealed class DailyRewardDropReceiver() : FileReceiver<DailyRewardDropMap>("DailyRewardDrop.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "DailyRewardDropMap", AddError);

        // What lies in here is opened together with the score chest, and a drawing does not come that way.
        foreach (DailyRewardDropMap row in Items.Where(row => row.DropType == ItemDropType.Chest))
        {
            ChestContent? stray = stuff.Get<ChestContent>().WithKey(row.DropKey).FirstOrDefault(content =>
                content.DropType == ItemDropType.Drawing
                || (content.DropType == ItemDropType.DTable && ValidationHelper.FindNoThing(content.DropKey, stuff) is not null));
            if (stray is not null)
            {
                AddError(
                    row.At(nameof(row.DropKey)),
                    $"Chest {row.DropKey} cannot be a reward of the day, since it has {stray.DropType} {stray.DropKey}. ");
            }
        }
    }
}
