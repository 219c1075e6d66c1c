using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Shop;

public interface IOfferContent;

public interface IItemOfferContent : IOfferContent
{
    IItem Item { get; }
    RarityEnum Rarity { get; }
}

public interface IResourceOfferContent : IOfferContent
{
    ResourceEnum ResourceType { get; }
    float Amount { get; }
    RarityEnum Rarity { get; }
}

public interface ICurrencyOfferContent : IOfferContent
{
    CurrencyEnum CurrencyType { get; }
    int Amount { get; }
    RarityEnum Rarity { get; }
}

/// <summary>One thing that an offer or a chest grants.</summary>
public abstract record OfferContent : IOfferContent;

/// <summary>An item for the warehouse.</summary>
public sealed record ItemOfferContent(IItem Item, RarityEnum Rarity) : OfferContent, IItemOfferContent;

/// <summary>An amount of a resource.</summary>
public sealed record ResourceOfferContent(ResourceEnum ResourceType, float Amount, RarityEnum Rarity) : OfferContent, IResourceOfferContent;

/// <summary>An amount of money.</summary>
public sealed record CurrencyOfferContent(CurrencyEnum CurrencyType, int Amount, RarityEnum Rarity) : OfferContent, ICurrencyOfferContent;
