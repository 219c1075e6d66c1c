namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the chests. A chest must not be empty.</summary>
public sealed class ChestKeysReceiver() : FileReceiver<ChestKey>("ChestKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ChestKey row in Items)
            TryBuild(row.At(nameof(row.Key)), () => new ItemFactory(stuff).CreateChestItem(row.Key, 1, new IdGenerator()));
        foreach (ChestKey row in Items.Where(row => !stuff.Get<ChestContent>().Has(row.Key)))
            AddError(row.At(nameof(row.Key)), $"No one chest content for chest {row.Key}. ");
    }
}
