namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>
/// Defines the keys under which the server sends the results of recycling mods, together with the contents of chests. Each rarity has its
/// own key.
/// </summary>
public static class ModSalvage
{
    public static string KeyOf(RarityEnum rarity) => $"mod_salvage_{rarity}";
}
