using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>One of the contents of an offer or a reward, such as an item or an amount of gems.</summary>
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

public interface IServiceOfferContent : IOfferContent
{
    string ServiceKey { get; }
    RarityEnum Rarity { get; }
}

public interface IDrawingOfferContent : IOfferContent
{
    IDrawing Drawing { get; }
    RarityEnum Rarity { get; }
    IReadOnlyList<IStatInterval>? StatIntervals { get; }
}

public interface IHardOfferContent : IOfferContent
{
    int Amount { get; }
    string GraphicsKey { get; }
}

public interface ICharacterOfferContent : IOfferContent
{
    string CharacterKey { get; }
    RarityEnum Rarity { get; }
    string ClassKey { get; }
    string AppearanceKey { get; }
    CharacterRoleEnum Role { get; }
    decimal PowerMin { get; }
    decimal PowerMax { get; }
    IReadOnlyList<IReadOnlyStatInterval> Stats { get; }
}

public interface IEquipmentItemOfferContent : IOfferContent
{
    string Key { get; }
    string GraphicsKey { get; }
    RarityEnum Rarity { get; }
    IReadOnlyList<IReadOnlyStatIntervalBase> Stats { get; }
}

public interface IBlueprintOfferContent : IOfferContent
{
    IItem Item { get; }
    RarityEnum Rarity { get; }
    IReadOnlyList<IReadOnlyStatInterval>? Stats { get; }

    /// <summary>The number of mod slots of the item that is crafted from the blueprint.</summary>
    int ModAmount { get; }
}
