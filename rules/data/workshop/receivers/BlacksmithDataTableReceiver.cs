namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the levels of the blacksmith. The client gets the bonus of the blacksmith's next level at login, so an invalid bonus would prevent
/// players from logging in.
/// </summary>
public sealed class BlacksmithDataTableReceiver() : FileReceiver<BlacksmithDataTable>("CraftMech.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (BlacksmithDataTable row in Items)
            ValidationHelper.ValidateStat(row.BonusType, row.At(nameof(row.BonusType)), AddBuildError);
    }
}
