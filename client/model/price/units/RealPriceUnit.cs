/*
 * Holds a fixed default price and observable values for the localized price, which are empty until
 * SetPrice fills them. PriceReceived tells which of the two states applies, and Clone relies on
 * it.
 */
namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A price in real money, in US dollars and optionally in the player's currency.</summary>
public sealed class RealPriceUnit(decimal defaultPrice) : PriceUnit, IRealPriceUnit
{
    private readonly ModelItem<string?> code = new(null);
    private readonly ModelItem<decimal> price = new(0);
    private readonly ModelItem<string?> text = new(null);
    private readonly ModelItem<bool> received = new(false);

    public IReadOnlyModelItem<string?> IsoCurrencyCode => code;

    public IReadOnlyModelItem<decimal> LocalizedPrice => price;

    public IReadOnlyModelItem<string?> LocalizedPriceString => text;

    public IReadOnlyModelItem<bool> PriceReceived => received;

    public decimal DefaultPrice { get; } = defaultPrice;

    public void SetPrice(string? isoCurrencyCode, decimal localizedPrice, string? localizedPriceString)
    {
        // The three checks come before the first assignment, so a rejected call leaves the earlier
        // values intact.
        if (string.IsNullOrEmpty(isoCurrencyCode)) throw new ArgumentException(nameof(isoCurrencyCode));
        if (localizedPrice <= 0) throw new ArgumentException(nameof(localizedPrice));
        if (string.IsNullOrEmpty(localizedPriceString)) throw new ArgumentException(nameof(localizedPriceString));

        code.Set(isoCurrencyCode);
        price.Set(localizedPrice);
        text.Set(localizedPriceString);
        // Set last, so that whoever reacts to this flag finds the code, price and text already in
        // place.
        received.Set(true);
    }

    public override PriceUnit Clone()
    {
        var copy = new RealPriceUnit(DefaultPrice);
        // Without this condition, cloning a part that has no localized price would throw, because
        // SetPrice rejects null.
        if (received) copy.SetPrice(code, price, text);
        return copy;
    }

    /// <summary>
    /// False even for the same object, so a Price that contains such a part does not equal itself.
    /// </summary>
    public override bool Equals(PriceUnit? other) => false;
}
