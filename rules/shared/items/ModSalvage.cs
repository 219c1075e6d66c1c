namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>
/// Defines the keys that identify the results of recycling mods when the server sends them together with the contents of chests. Each
/// rarity has its own key.
/// </summary>
public static class ModSalvage
{
    public static string KeyOf(RarityEnum rarity) => $"mod_salvage_{rarity}";
}
