namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Pays prices, either completely or not at all.</summary>
public interface IWallet
{
    bool CanPay(Price.Price price);

    /// <summary>Pays the complete price, or throws an exception if the player cannot pay it.</summary>
    /// <param name="price">The price to pay.</param>
    /// <param name="note">The purpose of the payment.</param>
    void Pay(Price.Price price, string note);

    void Pay(Price.Price price, string note, out Wallet.PayResult payResult);

    void Pay(Price.Price price, string note, out ItemsHolder.TakeResult takeResult);
}
