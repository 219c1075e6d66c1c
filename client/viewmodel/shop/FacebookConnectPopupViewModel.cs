/*
 * Presents the offer of a reward for linking Facebook and passes the player's answer on. The
 * reward list is rebuilt from the shop model when its content changes, while the Facebook flags
 * come straight from the offer model. The player either closes the window, optionally for good, or
 * goes on to the settings, where linking starts.
 */
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.ViewModel.Settings;

public interface IFacebookConnectPopupViewModel : IInteractableViewModel
{
    /// <summary>The reward for linking the account.</summary>
    IReadOnlyModelItem<IReadOnlyList<IOfferContentViewModel>> Content { get; }

    IReadOnlyModelItem<bool> IsFacebookLogged { get; }
    IReadOnlyModelItem<bool> IsFacebookDisabled { get; }
    bool IsFacebookGlobalDisabled { get; }

    void ShowPopup();
    void Close(bool dontShowAgain);
    void Login();
}

/// <summary>View-model of the window that offers a reward for linking the account to the social network.</summary>
public sealed class FacebookConnectPopupViewModel
    : NestedStateMachineViewModel<IServiceOfferFacebookPopupState>, IFacebookConnectPopupViewModel
{
    private readonly ILoginModel login;
    private readonly IServiceConnectOfferModel offer;
    private readonly INestedStateMachine windows;
    private readonly ModelItem<IReadOnlyList<IOfferContentViewModel>> content = new([]);

    public FacebookConnectPopupViewModel(IShopModel shop, ILoginModel login, IServiceConnectOfferModel offer, INestedStateMachine windows)
        : base(windows)
    {
        this.login = login;
        this.offer = offer;
        this.windows = windows;
        // Builds a complete new list and replaces the old one, so listeners of Content get a
        // finished list and never see it half filled. Until rewards arrive, it is empty, not null.
        BindToChangeCollection(shop.FbRewardContent, rewards => content.Set([.. rewards.Select(OfferContentViewModelFactory.Create)]));
    }

    public IReadOnlyModelItem<IReadOnlyList<IOfferContentViewModel>> Content => content;

    public IReadOnlyModelItem<bool> IsFacebookLogged => offer.IsFacebookLogged;

    public IReadOnlyModelItem<bool> IsFacebookDisabled => offer.IsFacebookDisabled;

    public bool IsFacebookGlobalDisabled => offer.IsFacebookGlobalDisabled;

    public void ShowPopup() => offer.ForceShow();

    public void Close(bool dontShowAgain)
    {
        // Declining further offers is an addition to closing, not an alternative: the window
        // closes in both cases.
        if (dontShowAgain) offer.DisableFacebook();
        offer.Close();
    }

    public void Login()
    {
        // The window is left through this event, not through offer.Close, and the move is
        // requested before linking begins.
        windows.Event(ServiceOfferFacebookPopupState.ToSettings);
        login.BindFacebook();
    }
}
