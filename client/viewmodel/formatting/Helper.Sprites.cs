using Cinderlot.Engine.Drawing;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    /// <summary>Returns a sprite. If it is missing, logs a warning and returns a crossed box, so that the window can still open.</summary>
    public static Sprite GetSprite(string path) => Stage.Current.Resources.GetSprite(path);

    /// <summary>Returns the sprite that shows the head and upper body of a hero or monster.</summary>
    public static Sprite GetHeroSprite(string appearanceKey) => GetSprite(GetHeroSpritePath(appearanceKey));

    public static Sprite GetNPCSprite(string key) => GetSprite("Textures/Characters/Portraits/" + key);

    public static Sprite GetResourceIcon(ResourceEnum resource) => GetSprite(GetResourceIconPath(resource));

    public static Sprite GetInventoryItemTexturePath(string key) => GetSprite(GetInventoryIconPath(key));

    /// <summary>Returns the frame of a square cell in the colour of the rarity.</summary>
    public static Sprite GetRarityFrameSprite(RarityEnum rarity) => RarityPiece("cell_frame", rarity);

    /// <summary>Returns the background of a square cell in the colour of the rarity.</summary>
    public static Sprite GetRarityGlowSprite(RarityEnum rarity) => RarityPiece("cell_back", rarity);

    /// <summary>Returns the frame of a portrait or card in the colour of the rarity. It fits any height.</summary>
    public static Sprite GetCardFrameSprite(RarityEnum rarity) => RarityPiece("card_frame", rarity);

    /// <summary>Returns the light behind a portrait or card in the colour of the rarity.</summary>
    public static Sprite GetCardLightSprite(RarityEnum rarity) => RarityPiece("card_back", rarity);

    private static Sprite RarityPiece(string piece, RarityEnum rarity) =>
        GetSprite($"kit/{piece}_{(rarity == RarityEnum.None ? RarityEnum.Common : rarity).LowerName()}");
}
