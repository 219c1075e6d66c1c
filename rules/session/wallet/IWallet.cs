namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Pays prices, whole or not at all.</summary>
public interface IWallet
{
    bool CanPay(Price.Price price);

    /// <param name="price">What is due.</param>
    /// <param name="note">What it is for; it appears in errors.</param>
    void Pay(Price.Price price, string note);

    void Pay(Price.Price price, string note, out Wallet.PayResult payResult);

    void Pay(Price.Price price, string note, out ItemsHolder.TakeResult takeResult);
}
