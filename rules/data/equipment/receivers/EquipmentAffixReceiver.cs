namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the bonuses of mods and unique equipment. The client gets all of them at login, so one invalid bonus would prevent all logins.
/// </summary>
public sealed class EquipmentAffixReceiver() : FileReceiver<EquipmentAffix>("EquipmentAffix.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (EquipmentAffix row in Items)
            ValidationHelper.ValidateStat(row.BonusType, row.At(nameof(row.BonusType)), AddBuildError);
    }
}
