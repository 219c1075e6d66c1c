namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the bonuses of mods and unique pieces. Each login tells them all, so a faulty one would keep everybody out.</summary>
public sealed class EquipmentAffixReceiver() : FileReceiver<EquipmentAffix>("EquipmentAffix.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (EquipmentAffix row in Items)
            ValidationHelper.ValidateStat(row.BonusType, row.At(nameof(row.BonusType)), AddFlaw);
    }
}
