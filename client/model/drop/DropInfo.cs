/*
 * Copies the values of a chest row into read-only drops, one class for each kind of drop.
 * DropInfoFactory picks the class, and the class turns the drop key into a typed value or takes
 * the item that was found.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Drop;

/// <inheritdoc cref="IDropInfo"/>
public abstract class DropInfo(IChestContent row) : IDropInfo
{
    public string Key { get; } = row.DropKey;

    public ItemDropType ItemDropType { get; } = row.DropType;

    public int Amount { get; } = row.Amount;

    public decimal DropChance { get; } = row.Chance;

    public int PresentationImportance { get; } = row.PresentationImportance;
}

public sealed class CurrencyDropInfo(IChestContent row) : DropInfo(row), ICurrencyDropInfo
{
    /// <summary>
    /// The key must match the name of an enum member, including its case. The ArgumentException is
    /// one of the types that ChestContentDatabaseModel catches to skip a single drop.
    /// </summary>
    public CurrencyEnum Currency { get; } = Enum.TryParse(row.DropKey, out CurrencyEnum currency)
        ? currency
        : throw new ArgumentException("[CurrencyDropInfo] cant parse CurrencyEnum from key: " + row.DropKey);
}

public sealed class ResourceDropInfo(IChestContent row) : DropInfo(row), IResourceDropInfo
{
    public ResourceEnum Resource { get; } = Enum.TryParse(row.DropKey, out ResourceEnum resource)
        ? resource
        : throw new ArgumentException("[ResourceDropInfo] cant parse ResourceEnum from key: " + row.DropKey);
}

public sealed class ItemDropInfo(IChestContent row, IItem item) : DropInfo(row), IItemDropInfo
{
    public IItem Item { get; } = item;
}
