namespace Brassfold.Cinderlot.Model.Price;

/// <summary>Answers what the player can afford, and takes a price off his balance before the server has answered.</summary>
public interface IWallet
{
    /// <summary>The spending id of a request for which nothing was taken in advance.</summary>
    const long NoSpending = -1;

    /// <summary>Raised whenever anything that the wallet counts may have changed.</summary>
    event Action OnBecameDirty;

    bool CanPay(IPrice price);

    /// <param name="price">The price of one.</param>
    /// <param name="amount">How many times the whole price can be paid.</param>
    bool CanPay(IPrice price, out int amount);

    bool CanPay(IPriceUnit priceUnit);

    /// <returns>The id under which the server's answer confirms this spending.</returns>
    long Spend(IPayment payment);

    /// <summary>
    /// For a price that leaves with the server's answer: until then it counts as gone, so that nobody spends it twice.
    /// </summary>
    /// <returns>To be disposed of when the answer has come.</returns>
    IDisposable Hold(IPrice price);

    /// <summary>The same until the flag falls that was raised with the request.</summary>
    void HoldWhile(IReadOnlyModelItem<bool> isAsking, IPrice price)
    {
        IDisposable held = Hold(price);
        isAsking.Bind(OnChanged);

        void OnChanged()
        {
            if (isAsking.Value) return;

            isAsking.Unbind(OnChanged);
            held.Dispose();
        }
    }

    int GetAvailableResourcesCount(IPriceUnit priceUnit);
}

/// <summary>The wallet as the client session settles it.</summary>
public interface IWalletIntrenal
{
    /// <summary>What was taken in advance and is not confirmed yet, oldest first.</summary>
    IEnumerable<IPayment> PendingPayments { get; }

    /// <summary>Holds what the server charged against what was taken in advance, and evens out the difference.</summary>
    void ConfirmSpending(long id, IPayment payment);

    void ClearSpendingsQueue();
}
