namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the levels of the blacksmith. The client gets the next level's bonus at login, so an invalid bonus would prevent logins.
/// </summary>
public sealed class BlacksmithDataTableReceiver() : FileReceiver<BlacksmithDataTable>("CraftMech.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (BlacksmithDataTable row in Items)
            ValidationHelper.ValidateStat(row.BonusType, row.At(nameof(row.BonusType)), AddBuildError);
    }
}
