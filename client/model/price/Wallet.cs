/*
 * Tracks payments that are subtracted at once and reservations that only lower what is available.
 * Initialize must run before prices are checked or spent, since it supplies the balances and the
 * item counter. Spend subtracts a payment and queues it under an ID; ConfirmSpending removes it by
 * that ID and corrects the balances by the difference from the server's price. Changes of
 * balances, items and reservations lead to BecomeDirty, which tells listeners to check prices
 * again.
 */
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Price;

/// <inheritdoc cref="IWallet"/>
public sealed class Wallet : IWallet, IWalletIntrenal, IDisposable
{
    // The first letter is Cyrillic. It must stay, because people search the logs for this tag.
    private const string Tag = "[СonfirmSpending]";

    /// <summary>
    /// Keeps the order of insertion, so PendingPayments starts with the oldest payment.
    /// </summary>
    private readonly OrderedDictionary<long, IPayment> payments = [];
    private readonly List<ReservedPrice> reservedPrices = [];
    private IPlayerCurrenciesModelInternal currencies = null!;
    private IPlayerResourcesModel resources = null!;
    private PayableItems items = null!;
    /// <summary>
    /// The ID for the next payment. It starts at 0 and only grows, so it cannot be confused with
    /// NoSpending, which is -1. Clearing the queue does not reset it, so an old ID cannot match a
    /// newer payment.
    /// </summary>
    private long lastPaymentId;

    public event Action? OnBecameDirty;

    public IEnumerable<IPayment> PendingPayments => payments.Values;

    private IEnumerable<IReadOnlyModelItem> Balances =>
        currencies.Currencies.Values.Concat<IReadOnlyModelItem>(resources.Resources.Values);

    [Inject]
    public void Initialize(
        IPlayerCurrenciesModelInternal currencies,
        IPlayerResourcesModel resources,
        IWarehouseModel warehouse,
        IGarageModel garage,
        IMapModel map)
    {
        this.currencies = currencies;
        this.resources = resources;
        items = new PayableItems(warehouse, garage, map, BecomeDirty);
        foreach (IReadOnlyModelItem balance in Balances) balance.Bind(BecomeDirty);
    }

    public bool CanPay(IPrice price) => CanPay(price, out _);

    /// <summary>
    /// The scarcest kind decides: with 250 coins and 7 fuel, a price of 100 coins and 2 fuel gives
    /// the smaller of 2 and 3, so 2. A price without parts gives int.MaxValue. The amounts are
    /// added as long because Sum over int throws on overflow. A part in real money throws
    /// NotSupportedException.
    /// </summary>
    public bool CanPay(IPrice price, out int amount)
    {
        // If several parts of a price are paid from the same balance, their amounts are added up. For example, a price of 60 coins and
        // another 60 coins cannot be paid with 100 coins.
        amount = price.PriceUnits
            .GroupBy(KindOf)
            .Select(kind => TimesPayable(kind.First(), kind.Sum(unit => (long)((IQuantitativePriceUnit)unit).Amount)))
            .DefaultIfEmpty(int.MaxValue)
            .Min();
        return amount > 0;
    }

    /// <summary>
    /// Looks at this part alone, so other parts of the same price that draw on the same balance are
    /// not considered.
    /// </summary>
    public bool CanPay(IPriceUnit priceUnit) => GetAvailableResourcesCount(priceUnit) >= ((IQuantitativePriceUnit)priceUnit).Amount;

    public int GetAvailableResourcesCount(IPriceUnit priceUnit)
    {
        int owned = priceUnit switch
        {
            ICurrencyPriceUnit unit => currencies.Currencies[unit.CurrencyType].Value,
            IResourcePriceUnit unit => (int)resources.Resources[unit.ResourceType].Value,
            IItemPriceUnit unit => items.Count(unit.ItemKey),
            _ => throw NotSupported(priceUnit),
        };
        // Reservations match by kind, not by equality of the parts, so reserved items count
        // against each part with the same key, whatever its class or rarity.
        int reserved = reservedPrices.SelectMany(reserved => reserved.Price.PriceUnits)
            .Where(unit => KindOf(unit).Equals(KindOf(priceUnit)))
            .Sum(unit => ((IQuantitativePriceUnit)unit).Amount);
        // With 100 owned and 30 reserved, 70 are available. If more is reserved than owned, the
        // result is 0.
        return reserved == 0 ? owned : Math.Max(owned - reserved, 0);
    }

    public long Spend(IPayment payment)
    {
        // Checks the whole price before the first subtraction, so a price with an unsupported
        // part, such as an item, throws without changing a balance.
        if (payment.Price.PriceUnits.FirstOrDefault(unit => !IsBalance(unit)) is { } other)
            throw new NotImplementedException($"Not supported price unit for substruct localy \"{other.GetType()}\"");

        foreach (IPriceUnit unit in payment.Price.PriceUnits)
        {
            if (unit is ICurrencyPriceUnit money) currencies.Substruct(money.CurrencyType, money.Amount);
            if (unit is IResourcePriceUnit stock) resources.Subtract(stock.ResourceType, stock.Amount);
        }

        payments.Add(lastPaymentId, payment);
        return lastPaymentId++;
    }

    public IDisposable Reserve(IPrice price)
    {
        var reserved = new ReservedPrice(this, price);
        reservedPrices.Add(reserved);
        // Must follow the insertion, so that listeners who check prices now already see the
        // reduced amount.
        BecomeDirty();
        return reserved;
    }

    public void ConfirmSpending(long id, IPayment payment)
    {
        // NoSpending ends here: nothing was subtracted in advance, so there is nothing to correct.
        if (id < 0) return;
        if (payments.Count == 0) throw new InvalidOperationException($"{Tag} was failed. Payment from server {payment}. Client empty");
        // The payment leaves the queue before the comparison, so an ID can be confirmed only once.
        // Confirming it again, or after the queue was cleared, throws.
        if (!payments.Remove(id, out IPayment? local))
            throw new InvalidOperationException(
                $"{Tag} was failed. Payment {id} not found. current payments {string.Join(", ", PendingPayments)}");

        // Adds local amounts as positive and server amounts as negative for each kind. If 100
        // coins were subtracted and the server charged 80, the entry is +20; if it charged 130, it
        // is -30. Kinds with a sum of 0 are dropped, and item parts are ignored.
        KeyValuePair<object, int>[] overpaid =
        [
            .. Amounts(local, sign: 1).Concat(Amounts(payment, sign: -1))
                .AggregateBy(part => part.Kind, 0, (sum, part) => sum + part.Amount)
                .Where(difference => difference.Value != 0),
        ];
        if (overpaid.Length == 0) Log.Info($"{Tag} equals {Describe(local)}");
        else Log.Info($"{Tag} local: {Describe(local)}, remote: {Describe(payment)}");

        // False sorts before true, so refunds come before extra charges, and resources before
        // currencies within each group.
        foreach ((object kind, int amount) in overpaid.OrderBy(entry => (entry.Value < 0, entry.Key is CurrencyEnum)))
            CorrectBalance(kind, amount);
    }

    /// <summary>
    /// Forgets payments and reservations without returning anything to the balances. Disposing a
    /// forgotten reservation later has no effect.
    /// </summary>
    public void ClearSpendingsQueue()
    {
        payments.Clear();
        reservedPrices.Clear();
        BecomeDirty();
    }

    public void Dispose()
    {
        items.Dispose();
        foreach (IReadOnlyModelItem balance in Balances) balance.Unbind(BecomeDirty);
    }

    /// <summary>
    /// The key for adding up and matching parts. Boxed enums are equal only if their types match
    /// too, so a currency and a resource with the same number stay separate.
    /// </summary>
    private static object KindOf(IPriceUnit priceUnit) => priceUnit switch
    {
        ICurrencyPriceUnit unit => unit.CurrencyType,
        IResourcePriceUnit unit => unit.ResourceType,
        IItemPriceUnit unit => unit.ItemKey,
        _ => throw NotSupported(priceUnit),
    };

    private static bool IsBalance(IPriceUnit unit) => unit is ICurrencyPriceUnit or IResourcePriceUnit;

    private static IEnumerable<(object Kind, int Amount)> Amounts(IPayment payment, int sign) =>
        payment.Price.PriceUnits.Where(IsBalance).Select(unit => (KindOf(unit), sign * ((IQuantitativePriceUnit)unit).Amount));

    private static string Describe(IPayment payment) => string.Join(", ", payment.Price.PriceUnits);

    private static NotSupportedException NotSupported(IPriceUnit unit) => new($"{unit.GetType()} not supported");

    /// <summary>
    /// An amount below 1 sets no limit, which also avoids dividing by zero. Otherwise the division
    /// rounds down: 250 available at 100 each gives 2.
    /// </summary>
    private int TimesPayable(IPriceUnit kind, long amount) => amount < 1 ? int.MaxValue : (int)(GetAvailableResourcesCount(kind) / amount);

    /// <summary>Corrects the balance by the difference between the payment in advance and the price that the server has charged.</summary>
    private void CorrectBalance(object kind, int overpaid)
    {
        if (overpaid > 0) Log.Info($"{Tag} Need to add {kind}:{overpaid}");
        else Log.Error($"{Tag} local price is lower then server {kind}:{overpaid}");

        if (kind is CurrencyEnum currency) currencies.Add(currency, overpaid);
        if (kind is not ResourceEnum resource) return;

        // An extra charge takes no more than the balance holds: with a difference of -30 and 20
        // left, 20 are subtracted.
        if (overpaid > 0) resources.AddResources(resource, overpaid, force: false);
        else resources.Subtract(resource, Math.Min(-overpaid, resources.Resources[resource].Value));
    }

    private void BecomeDirty() => OnBecameDirty?.Invoke();

    private sealed class ReservedPrice(Wallet wallet, IPrice price) : IDisposable
    {
        public IPrice Price => price;

        public void Dispose()
        {
            // Remove succeeds only once, so disposing again raises no event. Reservations are
            // compared by reference, so two for the same price are released separately.
            if (wallet.reservedPrices.Remove(this)) wallet.BecomeDirty();
        }
    }
}
