namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>Takes real money.</summary>
public interface IStore
{
    /// <summary>Until one is, nothing is advertised that only it could sell.</summary>
    bool IsConnected { get; }

    /// <summary>Asks the player for the price of a pack or a special offer, and has it delivered once he has paid.</summary>
    void Sell(Offer offer);
}

public sealed class NoStore(ICommonToastSender toasts) : IStore
{
    public bool IsConnected => false;

    public void Sell(Offer offer) => toasts.Send("shop_text_no_store");
}
