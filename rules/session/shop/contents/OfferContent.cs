namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A part of an offer, such as an item or an amount of a currency.</summary>
public abstract record OfferContent;

/// <summary>An item in an offer. The buyer gets a copy.</summary>
public sealed record ItemOfferContent(Item Item, RarityEnum Rarity) : OfferContent;

/// <summary>An amount of a resource that the buyer gets.</summary>
public sealed record ResourceOfferContent(ResourceEnum ResourceType, float Amount, RarityEnum Rarity) : OfferContent;

/// <summary>One use of a paid service. The key is the name of its <see cref="ServiceTypeEnum"/>.</summary>
public sealed record ServiceOfferContent(string ServiceKey, RarityEnum Rarity) : OfferContent;

/// <summary>A design for the workshop, with the possible stats of its product.</summary>
public sealed record DrawingOfferContent(Drawing Drawing, ItemFactory.StatsIntervals? StatsIntervals) : OfferContent
{
    public RarityEnum Rarity => Drawing.Rarity;

    /// <summary>
    /// Throws an exception if the table offers a blueprint as a design. The design would be useless without a blueprint, because each craft
    /// would also cost one.
    /// </summary>
    internal void RequireDesign()
    {
        if (Drawing.Price.PriceUnits.OfType<BlueprintItemPriceUnit>().Any(blueprint => blueprint.ItemKey == Drawing.Key))
            throw new InvalidOperationException($"{Drawing.Key} is a blueprint, not a design. ");
    }
}

/// <summary>The gems that the buyer of a pack gets.</summary>
public sealed record HardOfferContent(int Amount, string GraphicsKey) : OfferContent;

/// <summary>An amount of a currency, as a part of an offer or of the reward for linking a social account.</summary>
public sealed record CurrencyOfferContent(CurrencyEnum CurrencyType, int Amount, RarityEnum Rarity) : OfferContent;

/// <summary>A unique piece of equipment that the buyer gets. Its stats are determined when it is bought.</summary>
public sealed record EquipmentItemOfferContent(string Key, string GraphicsKey, RarityEnum Rarity, ItemFactory.StatsIntervals Intervals)
    : OfferContent;

/// <summary>A blueprint, with the possible stats of its product.</summary>
public sealed record BlueprintOfferContent(BlueprintItem Item, RarityEnum Rarity, ItemFactory.StatsIntervals? Intervals) : OfferContent
{
    public int ModAmount => Item.ModAmount;
}

/// <summary>A subscription that the buyer gets. The quest item with the same key only provides its icon and texts.</summary>
public sealed record SubscriptionOfferContent(QuestItem Item, RarityEnum Rarity) : OfferContent;

/// <summary>A stack of quest items that the buyer gets.</summary>
public sealed record QuestItemOfferContent(QuestItem Item, RarityEnum Rarity) : OfferContent;

/// <summary>A hero in an offer. His stats are determined when he is bought. The ranges show the buyer what is possible.</summary>
public sealed record CharacterOfferContent(
    string CharacterKey,
    RarityEnum Rarity,
    string ClassKey,
    string AppearanceKey,
    CharacterRoleEnum Role,
    IReadOnlyList<IReadOnlyStat> StatsMin,
    IReadOnlyList<IReadOnlyStat> StatsMax,
    decimal PowerMin,
    decimal PowerMax) : OfferContent;
