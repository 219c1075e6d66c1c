namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The refusal that most purchases share.</summary>
public static class WalletExtentions
{
    /// <summary>Fails, naming the price and what the player has, unless he can pay.</summary>
    public static void RequireFunds(this IWallet wallet, Price.Price price)
    {
        if (!wallet.CanPay(price)) throw new InvalidOperationException($"Can not pay {price} price, wallet {wallet}.");
    }
}
