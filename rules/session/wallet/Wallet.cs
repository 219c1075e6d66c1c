namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Pays prices from the player's currencies, resources and warehouse.</summary>
public sealed class Wallet(Currencies currencies, IResourcesHolder resourcesHolder, Inventory inventory) : IWallet
{
    /// <summary>Raised after each payment.</summary>
    internal event Action? Paid;

    public bool CanPay(Price.Price price) => FindShortfall(price) is null;

    public void Pay(Price.Price price, string note) => Pay(price, note, out PayResult _);

    public void Pay(Price.Price price, string note, out ItemsHolder.TakeResult takeResult)
    {
        Pay(price, note, out PayResult payResult);
        takeResult = payResult.InventoryTakeResult;
    }

    public void Pay(Price.Price price, string note, out PayResult payResult)
    {
        CheckPayment(price);

        List<KeyValuePair<CurrencyEnum, int>> paidCurrencies = [];
        List<KeyValuePair<ResourceEnum, float>> paidResources = [];
        var paidItems = new ItemsHolder.TakeResult();
        foreach (PriceUnit unit in price.PriceUnits)
        {
            switch (unit)
            {
                case CurrencyPriceUnit { Amount: > 0 } currency:
                    currencies.Subtract(currency.CurrencyType, currency.Amount, note, out _);
                    paidCurrencies.Add(new(currency.CurrencyType, currency.Amount));
                    break;
                case ResourcePriceUnit { Amount: > 0 } resource:
                    resourcesHolder.Subtract(resource.ResourceType, resource.Amount);
                    paidResources.Add(new(resource.ResourceType, resource.Amount));
                    break;
                case ItemPriceUnit { Amount: > 0 } item:
                    inventory.Take(item.ItemKey, item.Amount, out ItemsHolder.TakeResult taken);
                    paidItems.Add(taken);
                    break;
            }
        }

        payResult = new PayResult(paidCurrencies, paidResources, paidItems);
        Paid?.Invoke();
    }

    public override string ToString() => $"Wallet:\n{currencies}\n{resourcesHolder}";

    /// <summary>
    /// Throws an exception if the player cannot pay. Call this before you generate new offers, recruits or missions for a payment, so that
    /// a rejected request uses up no IDs.
    /// </summary>
    internal void CheckPayment(Price.Price price)
    {
        if (FindShortfall(price) is { } shortfall) throw shortfall;
    }

    /// <summary>
    /// Returns the exception for a payment that is not possible, or null. The same currency or item may occur several times in a price, so
    /// the amounts are added up.
    /// </summary>
    private Exception? FindShortfall(Price.Price price)
    {
        ArgumentNullException.ThrowIfNull(price);

        Dictionary<object, long> due = [];
        foreach (PriceUnit unit in price.PriceUnits)
        {
            if (unit is not QuantitativePriceUnit { Amount: int amount }) throw new NotSupportedException();
            if (amount < 0) return new ArgumentException("Amount must be positive", nameof(price));
            if (amount == 0) continue;

            switch (unit)
            {
                case CurrencyPriceUnit { CurrencyType: var currency }:
                    if (AddDue(currency, amount) > currencies.Get(currency)) return currencies.NotEnough(currency, due[currency]);
                    break;
                case ResourcePriceUnit { ResourceType: var resource }:
                    if (!resourcesHolder.HasResources(resource, AddDue(resource, amount))) return ResourceHolder.NotEnough();
                    break;
                case ItemPriceUnit { ItemKey: var key }:
                    if (!inventory.Contains(key, int.CreateSaturating(AddDue(key, amount)))) return Inventory.NotHeld(key);
                    break;
                default:
                    throw new NotSupportedException();
            }
        }

        return null;

        long AddDue(object unitKey, int amount) => due[unitKey] = due.GetValueOrDefault(unitKey) + amount;
    }

    /// <summary>Everything that a payment has taken from the player.</summary>
    public readonly record struct PayResult(
        IReadOnlyList<KeyValuePair<CurrencyEnum, int>> SubtractedCurrencies,
        IReadOnlyList<KeyValuePair<ResourceEnum, float>> SubtractedResources,
        ItemsHolder.TakeResult InventoryTakeResult)
    {
        public override string ToString() => $"{List(SubtractedCurrencies)}. {List(SubtractedResources)}. {InventoryTakeResult}";

        private static string List<TKey, TAmount>(IEnumerable<KeyValuePair<TKey, TAmount>> amounts) =>
            amounts.ToStringFull(pair => FormattableString.Invariant($"{pair.Key}:{pair.Value}"));
    }
}
