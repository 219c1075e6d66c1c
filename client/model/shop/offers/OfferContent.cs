using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>One of the contents of an offer or a reward.</summary>
public abstract record OfferContent : IOfferContent;

/// <summary>An item in an offer or a chest. It can also represent a subscription.</summary>
public sealed record ItemOfferContent(IItem Item, RarityEnum Rarity) : OfferContent, IItemOfferContent;

/// <summary>An amount of a resource in an offer or a chest.</summary>
public sealed record ResourceOfferContent(ResourceEnum ResourceType, float Amount, RarityEnum Rarity) : OfferContent, IResourceOfferContent;

/// <summary>An amount of a currency in an offer or a reward.</summary>
public sealed record CurrencyOfferContent(CurrencyEnum CurrencyType, int Amount, RarityEnum Rarity) : OfferContent, ICurrencyOfferContent;

/// <summary>A paid service in an offer, such as faster production in the manor.</summary>
public sealed record ServiceOfferContent(string ServiceKey, RarityEnum Rarity) : OfferContent, IServiceOfferContent;

/// <summary>A design for the workshop in an offer.</summary>
public sealed record DrawingOfferContent(IDrawing Drawing, RarityEnum Rarity, IReadOnlyList<IStatInterval>? StatIntervals)
    : OfferContent, IDrawingOfferContent;

/// <summary>The gems in a pack that the player buys for real money.</summary>
public sealed record HardOfferContent(int Amount, string GraphicsKey) : OfferContent, IHardOfferContent
{
    public static string IconPath(string graphicsKey) => $"Textures/Shop/Product/Hard/ui_shop_product_{graphicsKey}_icon";
}

/// <summary>A hero in an offer. His stats are random within the given ranges.</summary>
public sealed record CharacterOfferContent(
    string CharacterKey,
    RarityEnum Rarity,
    string ClassKey,
    string AppearanceKey,
    CharacterRoleEnum Role,
    decimal PowerMin,
    decimal PowerMax,
    IReadOnlyList<IReadOnlyStatInterval> Stats) : OfferContent, ICharacterOfferContent;

/// <summary>A piece of equipment in an offer. Its stats are random within the given ranges.</summary>
public sealed record EquipmentItemOfferContent(
    string Key, string GraphicsKey, RarityEnum Rarity, IReadOnlyList<IReadOnlyStatIntervalBase> Stats)
    : OfferContent, IEquipmentItemOfferContent;

/// <summary>A blueprint in an offer, with the stats and the mod slots of the item that is crafted from it.</summary>
public sealed record BlueprintOfferContent(IItem Item, RarityEnum Rarity, IReadOnlyList<IReadOnlyStatInterval>? Stats, int ModAmount)
    : OfferContent, IBlueprintOfferContent;
