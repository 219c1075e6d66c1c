using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IServiceOfferFacebookPopupState : INestedState;

/// <summary>Shows the reward for connecting a social account. If the player accepts, the settings open and the login starts.</summary>
/// <remarks>At present, the game never opens this window, because the offer is disabled for all players.</remarks>
public sealed class ServiceOfferFacebookPopupState : PopupState, IServiceOfferFacebookPopupState
{
    public static EventArgs ToSettings { get; } = new("facebookoffer_tosettings");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(ToSettings) ? new Transition<SettingsState>() : base.Event(args);
}
