using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>A recipe. Recipes with one key are equal: they are the rarities of one design.</summary>
public interface IReceipt : INewNotificationEntity, IEquatable<IReceipt>, IEquatable<string>
{
    string Key { get; }
    IProduct Product { get; }
    IPrice Price { get; }
    int ModsAmount { get; }
    IReadOnlyModelItem<bool> Unlocked { get; }

    /// <summary>The other rarities of the same design.</summary>
    IReadOnlyCollection<IReceipt> LinkedReceipts { get; }
}
