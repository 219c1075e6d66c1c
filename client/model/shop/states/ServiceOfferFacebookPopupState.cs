using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IServiceOfferFacebookPopupState : INestedState;

/// <summary>Shows the reward for connecting a social account. Leads to the settings, where the player can do this.</summary>
public sealed class ServiceOfferFacebookPopupState : PopupState, IServiceOfferFacebookPopupState
{
    public static EventArgs ToSettings { get; } = new("facebookoffer_tosettings");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(ToSettings) ? new Transition<SettingsState>() : base.Event(args);
}
