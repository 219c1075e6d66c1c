using Cinderlot.Engine.Drawing;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    /// <summary>A missing picture is logged and drawn as a crossed box, so that it never keeps a window from opening.</summary>
    public static Sprite GetSprite(string path) => Stage.Current.Resources.Picture(path);

    /// <summary>The hero down to the chest.</summary>
    public static Sprite GetHeroSprite(string appearanceKey) => GetSprite(GetHeroSpritePath(appearanceKey));

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static Sprite GetFullLengthHeroSprite(string appearanceKey) =>
        GetSprite("Textures/CharacterSprites/FullLength/" + appearanceKey);

    public static Sprite GetNPCSprite(string key) => GetSprite("Textures/Characters/Portraits/" + key);

    public static Sprite GetResourceIcon(ResourceEnum resource) => GetSprite(GetResourceIconPath(resource));

    public static Sprite GetInventoryItemTexturePath(string key) => GetSprite(GetInventoryIconPath(key));

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static Sprite GetInventoryModsTexturePath(string key) => GetSprite(ModIcons + key);

    /// <summary>The frame of a square cell.</summary>
    public static Sprite GetRarityFrameSprite(RarityEnum rarity) => RarityPiece("cell_frame", rarity);

    /// <summary>The ground of a square cell, lit in the rarity's colour.</summary>
    public static Sprite GetRarityGlowSprite(RarityEnum rarity) => RarityPiece("cell_back", rarity);

    /// <summary>The frame of a portrait or a card of any height.</summary>
    public static Sprite GetCardFrameSprite(RarityEnum rarity) => RarityPiece("card_frame", rarity);

    /// <summary>The light behind a portrait or a card of any height.</summary>
    public static Sprite GetCardLightSprite(RarityEnum rarity) => RarityPiece("card_back", rarity);

    private static Sprite RarityPiece(string piece, RarityEnum rarity) =>
        GetSprite($"kit/{piece}_{(rarity == RarityEnum.None ? RarityEnum.Common : rarity).LowerName()}");
}
