namespace Brassfold.Cinderlot.Model.Price;

/// <summary>Checks what the player can pay, and subtracts prices before the server has responded.</summary>
public interface IWallet
{
    /// <summary>Used instead of the ID of a payment if the price was not subtracted in advance.</summary>
    const long NoSpending = -1;

    /// <summary>Raised when the player may be able to pay more or less than before.</summary>
    event Action OnBecameDirty;

    bool CanPay(IPrice price);

    /// <summary>Returns whether the player can pay a price at least once, and how many times he can pay it.</summary>
    /// <param name="price">The price of a single purchase.</param>
    /// <param name="amount">How many times the player can pay the price.</param>
    bool CanPay(IPrice price, out int amount);

    bool CanPay(IPriceUnit priceUnit);

    /// <summary>Subtracts a price from the player's balance before the server has responded.</summary>
    /// <returns>The ID to pass to <see cref="IWalletIntrenal.ConfirmSpending"/> when the server has responded.</returns>
    long Spend(IPayment payment);

    /// <summary>
    /// Reserves a price that is subtracted only when the server responds. Until then, the player cannot use it for other payments.
    /// </summary>
    /// <returns>An object that must be disposed when the response has arrived.</returns>
    IDisposable Reserve(IPrice price);

    /// <summary>Reserves a price until <paramref name="isRequestRunning"/> becomes false.</summary>
    void ReserveWhile(IReadOnlyModelItem<bool> isRequestRunning, IPrice price)
    {
        IDisposable reserved = Reserve(price);
        isRequestRunning.Bind(OnChanged);

        void OnChanged()
        {
            if (isRequestRunning.Value) return;

            isRequestRunning.Unbind(OnChanged);
            reserved.Dispose();
        }
    }

    int GetAvailableResourcesCount(IPriceUnit priceUnit);
}

/// <summary>The members of the wallet that the client session uses.</summary>
public interface IWalletIntrenal
{
    /// <summary>The payments that the server has not confirmed yet, starting with the oldest.</summary>
    IEnumerable<IPayment> PendingPayments { get; }

    /// <summary>
    /// Compares the payment that was made in advance with the one that the server has charged, and corrects the difference.
    /// </summary>
    void ConfirmSpending(long id, IPayment payment);

    void ClearSpendingsQueue();
}
