namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>What taking a mod apart gives is listed among the contents of chests, under a key for each rarity.</summary>
public static class ModSalvage
{
    public static string KeyOf(RarityEnum rarity) => $"mod_salvage_{rarity}";
}
