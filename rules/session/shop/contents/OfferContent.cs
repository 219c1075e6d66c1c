namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>One of the goods of an offer. It never changes; a rarity here is the one shown on the shelf.</summary>
public abstract record OfferContent;

/// <summary>An item, of which the buyer gets copies.</summary>
public sealed record ItemOfferContent(Item Item, RarityEnum Rarity) : OfferContent;

/// <summary>An amount of a resource.</summary>
public sealed record ResourceOfferContent(ResourceEnum ResourceType, float Amount, RarityEnum Rarity) : OfferContent;

/// <summary>One use of the paid service whose <see cref="ServiceTypeEnum"/> has this name.</summary>
public sealed record ServiceOfferContent(string ServiceKey, RarityEnum Rarity) : OfferContent;

/// <summary>A drawing for the workshop, with the stats that its product may have.</summary>
public sealed record DrawingOfferContent(Drawing Drawing, ItemFactory.StatsIntervals? StatsIntervals) : OfferContent
{
    public RarityEnum Rarity => Drawing.Rarity;

    /// <summary>Fails if a table names a plan here, which would bring its owner nothing and others a design that needs it.</summary>
    internal void RequireDesign()
    {
        if (Drawing.Price.PriceUnits.OfType<BlueprintItemPriceUnit>().Any(plan => plan.ItemKey == Drawing.Key))
            throw new InvalidOperationException($"{Drawing.Key} is a plan, not a design. ");
    }
}

/// <summary>The hard currency of a pack.</summary>
public sealed record HardOfferContent(int Amount, string GraphicsKey) : OfferContent;

/// <summary>An amount of a currency.</summary>
public sealed record CurrencyOfferContent(CurrencyEnum CurrencyType, int Amount, RarityEnum Rarity) : OfferContent;

/// <summary>A unique piece of equipment, which is rolled only when it is bought.</summary>
public sealed record EquipmentItemOfferContent(string Key, string GraphicsKey, RarityEnum Rarity, ItemFactory.StatsIntervals Intervals)
    : OfferContent;

/// <summary>A blueprint, with the stats that its product may have.</summary>
public sealed record BlueprintOfferContent(BlueprintItem Item, RarityEnum Rarity, ItemFactory.StatsIntervals? Intervals) : OfferContent
{
    public int ModAmount => Item.ModAmount;
}

/// <summary>The subscription that has the item's key. The item is only its picture.</summary>
public sealed record SubscriptionOfferContent(QuestItem Item, RarityEnum Rarity) : OfferContent;

/// <summary>A stack of quest items.</summary>
public sealed record QuestItemOfferContent(QuestItem Item, RarityEnum Rarity) : OfferContent;

/// <summary>A hero. He is rolled when he is bought; the ranges tell the buyer what to expect.</summary>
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
