using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Base class of the windows in which the player buys the warehouse room that an action needs. The action then starts.</summary>
public abstract class ExpandInventoryDialogueState(IMessageWithPriceInfo messageInfo, IWarehouseModel warehouse, IWallet wallet)
    : DialogueWithPriceDowntownState(messageInfo)
{
    private IReadOnlyDictionary<InventoryState, int> upgradesShown = new Dictionary<InventoryState, int>();

    protected override string AcceptTextKey => "general_nospace_confirm";

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_nospace_label", "general_nospace_text");
        ShowPrice();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(Accept)) return base.Event(args);

        // The warehouse may contain more items than when the window opened. If the price has increased, the window asks for confirmation
        // again.
        int upgradesAgreed = upgradesShown.Values.Sum();
        ShowPrice();
        return upgradesShown.Values.Sum() > upgradesAgreed ? new Transition(GetType()) : base.Event(args);
    }

    protected abstract IEnumerable<IItem> GetItemsForUnload();

    protected abstract void DoActionAndExpand(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded);

    protected override void OnAccept() => DoActionAndExpand(upgradesShown);

    /// <summary>
    /// Deducts the displayed price before the server has confirmed the payment. Returns the ID with which the client session settles this
    /// payment after the response.
    /// </summary>
    protected long SpendPrice() => wallet.Spend(new Payment(MessageInfo.Price.Value!, Spendings.Warehouse.ExpandInventoryCapacity));

    private void ShowPrice()
    {
        upgradesShown = warehouse.GetRequirededCapacityUpgrades(GetItemsForUnload());
        MessageInfo.Price.Set(warehouse.PriceForUpgradedToFit(upgradesShown));
    }
}
