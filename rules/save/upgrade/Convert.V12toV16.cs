namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Convert
{
    // The key of an arena rifle that once had a much too high accuracy, so that no target could dodge.
    private const string FlawedRifle = "weapon_rifleman_pvp_1";
    private const decimal HighestSoundAccuracy = 100;
    private const decimal CorrectedAccuracy = 70;

    /// <summary>Adds the version of the rules to the record and reduces the accuracy of an arena rifle, which was much too high.</summary>
    public static Save.V13.Player V12toV13(Save.V12.Player player) => new Migration(12)
        .Fill<Save.V12.Player, Save.V13.Player>("LibVersion", (_, next) => next.LibVersion = $"{LibVersionProvider.GetActualLibVersion()}")
        .Amend<Save.V12.Player, Save.V13.Player>("Inventory", (_, next) => PatchEquipment(next.Inventory?.Items?.EquipmentItems ?? []))
        .Amend<Save.V12.Player, Save.V13.Player>("Heroes", (_, next) => PatchHeroEquipment([.. next.Heroes, .. next.DeadHeroes]))
        .Migrate<Save.V13.Player>(player);

    /// <summary>
    /// Reduces the accuracy of an arena rifle, which was much too high. The previous migration left out the equipment of heroes in cars.
    /// </summary>
    public static Save.V14.Player V13toV14(Save.V13.Player player) => new Migration(13)
        .Amend<Save.V13.Player, Save.V14.Player>("Inventory", (_, next) => PatchEquipment(next.Inventory?.Items?.EquipmentItems ?? []))
        .Amend<Save.V13.Player, Save.V14.Player>("Heroes", (_, next) => PatchHeroEquipment([.. next.Heroes, .. next.DeadHeroes]))
        .Amend<Save.V13.Player, Save.V14.Player>(
            "Garage", (_, next) => PatchHeroEquipment((next.Garage?.Cars ?? []).SelectMany(car => car.ReservedHeroes)))
        .Migrate<Save.V14.Player>(player);

    /// <summary>Adds an empty list of subscriptions to the record.</summary>
    public static Save.V15.Player V14toV15(Save.V14.Player player) => new Migration(14).Migrate<Save.V15.Player>(player);

    /// <summary>
    /// Replaces the fixed stats of equipment by random values within the ranges of the tables. Common equipment keeps its fixed stats if
    /// they would change too much.
    /// </summary>
    public static Save.V16.Player V15toV16(Save.V15.Player player, IStuff stuff)
    {
        var reroll = new EquipmentReroll(stuff, player.Workshop?.BlacksmithLevel ?? 0);
        return new Migration(15)
            .Fill<Save.V12.Item, Save.V16.Item>("Affixes", (_, next) =>
            {
                if ((ItemEnum)next.Type == ItemEnum.EquipmentItem) reroll.ConvertAffixes(next);
            })
            .Migrate<Save.V16.Player>(player);
    }

    private static void PatchHeroEquipment(IEnumerable<Save.V12.Hero> heroes) =>
        PatchEquipment(heroes.SelectMany(hero => hero.EquipmentItems.Values));

    private static void PatchEquipment(IEnumerable<Save.V12.Item> items)
    {
        IEnumerable<Save.V12.Stat> flawed =
            from item in items
            where item is { Key: FlawedRifle, Rarity: (int)RarityEnum.Legendary }
            from stat in item.Stats
            where (StatType)stat.Type == StatType.Accuracy && stat.Value > HighestSoundAccuracy
            select stat;
        foreach (Save.V12.Stat stat in flawed)
            stat.Value = CorrectedAccuracy;
    }
}
