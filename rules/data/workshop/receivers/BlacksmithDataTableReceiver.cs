namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the levels of the blacksmith. Each login tells the next one's bonus, so a faulty one would keep players out.</summary>
public sealed class BlacksmithDataTableReceiver() : FileReceiver<BlacksmithDataTable>("CraftMech.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (BlacksmithDataTable row in Items)
            ValidationHelper.ValidateStat(row.BonusType, row.At(nameof(row.BonusType)), AddFlaw);
    }
}
