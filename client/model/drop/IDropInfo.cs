/*
 * Describes drops for readers: shared values are in IDropInfo, and each derived interface adds a
 * typed one.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Drop;

/// <summary>A possible drop of a chest.</summary>
public interface IDropInfo
{
    /// <summary>
    /// Comes from the DropKey of the row, not from its Key.
    /// </summary>
    string Key { get; }
    ItemDropType ItemDropType { get; }
    int Amount { get; }
    decimal DropChance { get; }
    int PresentationImportance { get; }
}

public interface ICurrencyDropInfo : IDropInfo
{
    CurrencyEnum Currency { get; }
}

public interface IResourceDropInfo : IDropInfo
{
    ResourceEnum Resource { get; }
}

public interface IItemDropInfo : IDropInfo
{
    IItem Item { get; }
}
