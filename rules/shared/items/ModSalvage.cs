namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>
/// Defines the keys for the results of recycling mods. The server sends these results like the contents of chests, with one key for each
/// rarity.
/// </summary>
public static class ModSalvage
{
    public static string KeyOf(RarityEnum rarity) => $"mod_salvage_{rarity}";
}
