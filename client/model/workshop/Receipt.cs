/*
 * Holds one recipe: its product, price, mod count, unlock flag and linked recipes. Both Equals
 * overloads compare the key alone, so recipes with equal keys but different prices count as equal.
 */
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <inheritdoc cref="IReceipt"/>
public class Receipt(
    string key, IProduct product, IPrice price, int modsAmount, bool unlocked, IEnumerable<IReceipt>? linkedReceipts = null)
    : IReceipt
{
    /// <summary>
    /// Takes the present value of Unlocked and wraps it in a new model item, so the copy does not
    /// follow later changes of the source's flag.
    /// </summary>
    protected Receipt(Receipt other)
        : this(other.Key, other.Product, other.Price, other.ModsAmount, other.Unlocked.Value, other.LinkedReceipts)
    {
    }

    public string Key { get; } = key;

    public IProduct Product { get; } = product;

    public IPrice Price { get; } = price;

    public int ModsAmount { get; } = modsAmount;

    public IReadOnlyModelItem<bool> Unlocked { get; } = new ModelItem<bool>(unlocked);

    public IReadOnlyCollection<IReceipt> LinkedReceipts { get; private set; } = [.. linkedReceipts ?? []];

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Drawing;

    public string EntityKey => Key;

    public void SetLinkedReceipts(IEnumerable<IReceipt> receipts) => LinkedReceipts = [.. receipts];

    public bool Equals(IReceipt? other) => Key == other?.Key;

    public bool Equals(string? other) => Key == other;
}
