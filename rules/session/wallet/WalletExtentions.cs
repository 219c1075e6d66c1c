namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Checks whether the player can pay for an action, before the action changes anything.</summary>
public static class WalletExtentions
{
    /// <summary>Throws an exception with the price and the contents of the wallet if the player cannot pay.</summary>
    public static void RequireFunds(this IWallet wallet, Price.Price price)
    {
        if (!wallet.CanPay(price)) throw new InvalidOperationException($"Can not pay {price} price, wallet {wallet}.");
    }
}
