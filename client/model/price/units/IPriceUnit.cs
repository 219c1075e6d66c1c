namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price, such as an amount of a currency.</summary>
public interface IPriceUnit;

public interface IQuantitativePriceUnit : IPriceUnit
{
    int Amount { get; }
}

public interface ICurrencyPriceUnit : IQuantitativePriceUnit
{
    CurrencyEnum CurrencyType { get; }
}

public interface IResourcePriceUnit : IQuantitativePriceUnit
{
    ResourceEnum ResourceType { get; }
}

public interface IItemPriceUnit : IQuantitativePriceUnit
{
    string ItemKey { get; }
    RarityEnum Rarity { get; }
}

public interface IChestItemPriceUnit : IItemPriceUnit;

public interface ICraftItemPriceUnit : IItemPriceUnit;

public interface IModItemPriceUnit : IItemPriceUnit
{
    ModTypeEnum Type { get; }
}

public interface IBlueprintItemPriceUnit : IItemPriceUnit
{
    string GraphicsKey { get; }
    DrawingEnum DrawingType { get; }
}

public interface IQuestItemPriceUnit : IItemPriceUnit
{
    string GraphicsKey { get; }
}

public interface IRealPriceUnit : IPriceUnit
{
    IReadOnlyModelItem<string?> IsoCurrencyCode { get; }
    IReadOnlyModelItem<decimal> LocalizedPrice { get; }
    IReadOnlyModelItem<string?> LocalizedPriceString { get; }
    IReadOnlyModelItem<bool> PriceReceived { get; }

    /// <summary>The price in US dollars. It is shown if no price in the player's currency has been set.</summary>
    decimal DefaultPrice { get; }
}
