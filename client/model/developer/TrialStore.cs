using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>
/// Stands in for a store in a game with the developers' tools: it asks before it sells, takes no money, and the server delivers.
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
        // It may have run out while the player was thinking.
        if (!shop.TryGetOffer(id, out Offer? offer))
        {
            toasts.Send("trial_store_too_late");
            return;
        }

        offer.SetIsPurchaseInProgress(true);
        client.Session.BuyInTrialStore(offer.Key);
    }
}
