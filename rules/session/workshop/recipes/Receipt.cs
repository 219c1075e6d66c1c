/*
 * Holds a recipe's fixed data together with its two changeable parts, the Unlocked flag and the
 * links to other receipts.
 */
namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>The product and the price of a recipe, and whether the player has unlocked it.</summary>
public sealed class Receipt(
    string key, Product product, Price.Price price, int modsAmount, bool unlocked = false, IEnumerable<IReceipt>? linkedReceipts = null)
    : IReceipt
{
    public string Key { get; } = !string.IsNullOrEmpty(key) ? key : throw new ArgumentException(nameof(key));

    public Product Product { get; } = product ?? throw new ArgumentNullException(nameof(product));

    public Price.Price Price { get; } = price ?? throw new ArgumentNullException(nameof(price));

    public int ModsAmount => modsAmount;

    public bool Unlocked { get; set; } = unlocked;

    public IReadOnlyCollection<IReceipt> LinkedReceipts { get; private set; } = [.. linkedReceipts ?? []];

    /// <summary>
    /// Linking is a separate step because the receipts of one group refer to each other, so all
    /// must exist first. The new list replaces the old one.
    /// </summary>
    public void SetLinkedReceipts(IEnumerable<IReceipt> receipts) => LinkedReceipts = [.. receipts];
}
