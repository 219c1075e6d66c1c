namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>Sells offers for real money.</summary>
public interface IStore
{
    /// <summary>Whether players can buy something for real money. If not, the game does not advertise such offers.</summary>
    bool IsConnected { get; }

    /// <summary>Asks the player to pay for a pack of gems or a special offer. After the payment, the offer is delivered.</summary>
    void Sell(Offer offer);
}

public sealed class NoStore(ICommonToastSender toasts) : IStore
{
    public bool IsConnected => false;

    public void Sell(Offer offer) => toasts.Send("shop_text_no_store");
}
