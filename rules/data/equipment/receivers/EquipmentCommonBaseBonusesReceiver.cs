namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the bonuses of common equipment. At every rarity, an item needs at least one stat bonus and can have one perk.</summary>
public sealed class EquipmentCommonBaseBonusesReceiver() : FileReceiver<EquipmentCommonBaseBonuses>("EquipmentCommonBaseBonuses.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (EquipmentCommonBaseBonuses row in Items)
        {
            if (row.BonusKey.Equals("none", StringComparison.OrdinalIgnoreCase)) Report(row, "None bonus in table");
            if (Enum.TryParse(row.BonusKey, out StatType stat))
                ValidationHelper.ValidateStat(stat, row.At(nameof(row.BonusKey)), AddBuildError);
            else if (row.BonusType == EquipmentBonusType.CharacterStat) Report(row, "Can't parse Character stat in");
        }

        foreach (EquipmentCommonTable equipment in stuff.Get<EquipmentCommonTable>())
        {
            IEnumerable<RarityEnum> withStat = Bonuses(equipment.Key, EquipmentBonusType.CharacterStat).Select(row => row.EquipmentRarity);
            foreach (RarityEnum rarity in ValidationHelper.Rarities.Except(withStat))
                Report(equipment.At(nameof(equipment.Key)), "No one bonus in table", equipment.Key, rarity);
        }

        foreach (string key in Items.Select(row => row.EquipmentKey).Distinct())
            foreach (var perks in Bonuses(key, EquipmentBonusType.Perk).GroupBy(row => row.EquipmentRarity))
                if (perks.Count() > 1) Report(perks.Last(), "More than 1 perk in table");
    }

    private IEnumerable<EquipmentCommonBaseBonuses> Bonuses(string equipmentKey, EquipmentBonusType type) =>
        Items.WithKey(equipmentKey).Where(row => row.BonusType == type);

    private void Report(EquipmentCommonBaseBonuses row, string finding) =>
        Report(row.At(nameof(row.BonusKey)), finding, row.EquipmentKey, row.EquipmentRarity);

    private void Report(Place place, string finding, string equipmentKey, RarityEnum rarity) =>
        AddError(place, $"{finding} EquipmentCommonBaseBonuses for equipment: {equipmentKey}, and rarity {rarity}. ");
}
