using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IStarterPack2State : INestedState;

/// <summary>Shows a special offer. The window opens in the shop or in town.</summary>
public sealed class StarterPack2State(ISpecialOfferPopupModelInternal popup) : PopupState, IStarterPack2State
{
    public static EventArgs ShowItemContentDetails { get; } = new("starterpack2_showitemcontentdetails");

    public static EventArgs ShowEquipmentItemContentDetails { get; } = new("starterpack2_showequipmentitemcontentdetails");

    public static EventArgs ShowCharacterContentDetails { get; } = new("starterpack2_showcharactercontentdetails");

    /// <summary>
    /// Returns the state after a reconnect: the screen from which this window was opened, because the login replaces all offers.
    /// </summary>
    public override Type GetPendingStateType() => GetBackTransition()?.ToState ?? GetType();

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ShowItemContentDetails)) return Open<SpecialOfferItemContentDetailsState>();
        if (args.Is(ShowEquipmentItemContentDetails)) return Open<SpecialOfferEquipmentItemContentDetailsState>();
        if (args.Is(ShowCharacterContentDetails)) return Open<SpecialOfferCharacterContentDetailsState>();
        if (args is TrialStoreQuestion question) return question.Open(GetPendingStateType(), GetPendingStateType());

        // The back button only raises this event and does not call the model. The displayed offer must therefore be cleared here.
        if (args.Is(CloseButton)) popup.SetStartData();
        return base.Event(args);
    }
}
