namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The random properties of common equipment that drops in a location.</summary>
public sealed record LocationEquipmentDrop(string EquipmentKey, RarityEnum Rarity, IReadOnlyList<string> ModKeys)
{
    /// <summary>Selects the kind, the rarity and the mods of equipment at random when it drops in a location.</summary>
    /// <param name="locationKey">The location in which the equipment drops.</param>
    /// <param name="stuff">The tables.</param>
    /// <param name="playerRandom">Determines the rarity and the mods.</param>
    /// <param name="sessionRandom">Determines the kind of equipment.</param>
    public static LocationEquipmentDrop Roll(string locationKey, IStuff stuff, Random playerRandom, Random sessionRandom)
    {
        if (string.IsNullOrEmpty(locationKey)) throw new ArgumentException("GetRandomRarityForLocation.LocationKey is null or empty!");
        DungeonsEquipmentDropTable row = stuff.Get<DungeonsEquipmentDropTable>().Find(locationKey)
            ?? throw new KeyNotFoundException("[LibInfo.GetRandomRarityForLocation] data = null to location key: " + locationKey);

        RarityEnum rarity = row.Chances.GetRandomItemWithWeight(chance => (int)(chance.Value * 100), playerRandom).Key;
        string equipmentKey = row.UsedEquipment.GetRandomValue(sessionRandom);
        CraftEquipmentTable design = stuff.Get<CraftEquipmentTable>().FirstOrDefault(design => design.EquipmentKey == equipmentKey)
            ?? throw new KeyNotFoundException($"Key \"{equipmentKey}\" not found in CraftEquipmentDesign");

        // Selects the best mods that the rarity allows. The order of equally good ones is random.
        IEnumerable<CraftModKeyTable> mods = row.UsedMods
            .Select(key => stuff.Get<CraftModKeyTable>().Find(key)
                ?? throw new KeyNotFoundException($"CraftModsTable doesn't contain key \"{key}\""))
            .Where(mod => mod.Rarity <= rarity)
            .OrderByDescending(mod => mod.Rarity)
            .ThenBy(_ => playerRandom.Next())
            .Take(design.ModAmount);
        return new LocationEquipmentDrop(equipmentKey, rarity, [.. mods.Select(mod => mod.Key)]);
    }
}
