using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Fsm;

public interface INotEnoughResourcesState : INestedState;

/// <summary>
/// Asks a player with too little money whether he wants to go to the shop. If the shop is still locked, only informs him.
/// </summary>
public sealed class GoToShopState(IMessageInfo messageInfo, IDowntownModel downtown) : DialogueState(messageInfo), INotEnoughResourcesState
{
    private Transition? acceptTransition;
    private Transition? declineTransition;
    private Type? pendingState;

    protected override ITransition<IState>? AcceptTransition => acceptTransition;

    protected override ITransition<IState>? DeclineTransition => declineTransition;

    protected override string AcceptTextKey => IsShopOpen ? "question_to_shop" : "ok";

    protected override string DeclineTextKey => "question_not_now";

    private bool IsShopOpen => !downtown.GetBuilding(BuildingType.Shop).Locked.Value;

    public override Type GetPendingStateType() => pendingState ?? declineTransition?.ToState ?? GetType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        var shop = args as ExitToShopStateBackStateLayerCurrencyTypeArgs;
        declineTransition = new Transition(
            shop?.BackState ?? (args as BackStateLayerArgs)?.BackState ?? throw new ArgumentException(nameof(args)));
        acceptTransition = IsShopOpen && shop is not null ? ToShop(shop) : declineTransition;
        pendingState = shop?.PendingState;
        if (IsShopOpen) MessageInfo.Show("general_label_confirmation", "open_shop_message");
        else MessageInfo.Show("general_info", "open_shop_locked", canDecline: false);
    }

    /// <summary>Returns a transition to this state, for a window in which the player has too few gems.</summary>
    /// <param name="pendingState">The state after a reconnect. Needed only if the window cannot be opened again.</param>
    internal static Transition OfferFrom(Type window, Type? pendingState = null) =>
        new Transition<GoToShopState, ExitToShopStateBackStateLayerCurrencyTypeArgs>(
            new(typeof(ExitToShopState), window, CurrencyEnum.Hard) { PendingState = pendingState });

    private static Transition ToShop(ExitToShopStateBackStateLayerCurrencyTypeArgs args) =>
        new Transition<IState, EntryArgs>(args.ExitToShopState, new(args.CurrencyType == CurrencyEnum.Hard ? ShopState.MarketTab : ""));
}
