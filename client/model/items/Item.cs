using System.Globalization;

namespace Brassfold.Cinderlot.Model.Items;

/// <summary>The base class of all items. Contains the properties that every item has.</summary>
public abstract class Item(ulong id, string key, int weight, RarityEnum rarity) : IItem
{
    public abstract InventoryItemEnum EnumType { get; }

    public ulong Id { get; } = id;

    public string Key { get; } = key;

    public int Weight { get; } = weight;

    public RarityEnum Rarity { get; } = rarity;

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Item;

    public string EntityKey { get; } = id.ToString(CultureInfo.InvariantCulture);
}
