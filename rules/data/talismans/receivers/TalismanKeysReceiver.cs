namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the talismans. Each needs a bonus.</summary>
public sealed class TalismanKeysReceiver() : FileReceiver<TalismanKeys>("TalismanKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (TalismanKeys row in Items.Where(row => !stuff.Get<TalismanBonuses>().Has(row.Key)))
            AddError(row.At(nameof(row.Key)), $"No one bonus for talisman - {row.Key}. ");
    }
}
