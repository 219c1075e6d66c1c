using Cinderlot.Engine.Drawing;

namespace Brassfold.Cinderlot.ViewModel;

// Part of the public API. The game itself does not use these methods.
public static partial class Helper
{
    public static Color HexToColor(string hex)
    {
        if (!hex.StartsWith('#')) throw new FormatException($"Incorrect Hexa color code! [{hex}]");
        return Color.TryParse(hex, out Color color) ? color : Color.White;
    }

    public static Color GetCellContentRarityGlowColor(RarityEnum rarity) => rarity switch
    {
        RarityEnum.Uncommon => Color.Parse("#6A930D"),
        RarityEnum.Rare => Color.Parse("#01669E"),
        RarityEnum.Epic => Color.Parse("#5C00C6"),
        RarityEnum.Legendary => Color.Parse("#EEAD2D"),
        RarityEnum.SupaLegendary => Color.Parse("#F12000"),
        _ => Color.Clear,
    };

    public static Sprite GetFullLengthHeroSprite(string appearanceKey) =>
        GetSprite("Textures/CharacterSprites/FullLength/" + appearanceKey);

    public static Sprite GetInventoryModsTexturePath(string key) => GetSprite(ModIcons + key);

    public static string GetTextSpriteWithColorSupport(string name, Color color) =>
        $"<sprite name=\"{name.ToLowerInvariant()}\" color={ColorToHex(color)} tint>";

    public static string GetSmallLetterOfRarity(RarityEnum rarity) => GetBigLetterOfRarity(rarity).ToLowerInvariant();

    public static string ToPascalCase(string text) => string.Concat(
        text.Split(['-', '_'], StringSplitOptions.RemoveEmptyEntries)
            .Select(word => char.ToUpperInvariant(word[0]) + word[1..].ToLowerInvariant()));

    public static long RoundLargeNumbers(long value) => value - value % (value switch
    {
        >= 10_000_000_000 => 100_000_000,
        >= 1_000_000_000 => 10_000_000,
        >= 10_000_000 => 100_000,
        >= 1_000_000 => 10_000,
        >= 10_000 => 100,
        _ => 1,
    });
}
