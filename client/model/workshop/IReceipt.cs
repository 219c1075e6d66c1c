using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>A recipe. All rarities of one design have the same key, and recipes with the same key are equal.</summary>
public interface IReceipt : INewNotificationEntity, IEquatable<IReceipt>, IEquatable<string>
{
    string Key { get; }
    IProduct Product { get; }
    IPrice Price { get; }
    int ModsAmount { get; }
    IReadOnlyModelItem<bool> Unlocked { get; }

    /// <summary>The recipes of the same design in other rarities.</summary>
    IReadOnlyCollection<IReceipt> LinkedReceipts { get; }
}
