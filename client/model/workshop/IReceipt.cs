using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>A recipe. The recipes for all rarities of an item have the same key, and recipes with the same key are equal.</summary>
public interface IReceipt : INewNotificationEntity, IEquatable<IReceipt>, IEquatable<string>
{
    string Key { get; }
    IProduct Product { get; }
    IPrice Price { get; }
    int ModsAmount { get; }
    IReadOnlyModelItem<bool> Unlocked { get; }

    /// <summary>The recipes for the other rarities of the same equipment.</summary>
    IReadOnlyCollection<IReceipt> LinkedReceipts { get; }
}
