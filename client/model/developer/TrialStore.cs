using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>
/// Replaces an app store if the game has developer tools. After a confirmation, the server delivers the offer without payment.
/// </summary>
public sealed class TrialStore(INestedStateMachine windows, IClient client, ICommonToastSender toasts) : IStore
{
    private IShopModelInternal shop = null!;

    public bool IsConnected => true;

    [Inject]
    public void Initialize(IShopModelInternal shopModel) => shop = shopModel;

    public void Sell(Offer offer) => windows.Event(new TrialStoreQuestion(offer.Key + "_name", () => Deliver(offer.Id)));

    private void Deliver(ulong id)
    {
        // The offer may have expired while the player was deciding.
        if (!shop.TryGetOffer(id, out Offer? offer))
        {
            toasts.Send("trial_store_too_late");
            return;
        }

        offer.SetIsPurchaseInProgress(true);
        client.Session.BuyInTrialStore(offer.Key);
    }
}
