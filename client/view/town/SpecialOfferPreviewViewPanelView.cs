using Brassfold.Cinderlot.View.Shop;
using Brassfold.Cinderlot.ViewModel.Settings;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>
/// The row above the town, with the special offers that the player has seen and the gift for a video. At present, the gift for linking an
/// account is disabled for all players.
/// </summary>
public sealed class SpecialOfferPreviewViewPanelView : BaseBindableBehaviour
{
    private SpecialOfferRow specialOffers = null!;
    private ButtonInfo currencyAdButton = null!;
    private ButtonInfo facebookLoginButton = null!;

    [Inject]
    public void Initialize(ISpecialOfferPreviewPanelViewModel viewModel, IFacebookConnectPopupViewModel linking)
    {
        specialOffers.Initialize(viewModel);
        BindButton(currencyAdButton, "town_adhard_label", viewModel.ShowCurrencyAd);
        Bind(viewModel.AdsVisible, currencyAdButton.ObjectActive);

        BindButton(facebookLoginButton, "settings_fbconnect_get_bonus", linking.ShowPopup);
        BindWithoutArgument(linking.IsFacebookLogged, ShowLinking);
        BindWithoutArgument(linking.IsFacebookDisabled, ShowLinking);

        void ShowLinking() => facebookLoginButton.ObjectActive(
            !linking.IsFacebookGlobalDisabled && !linking.IsFacebookDisabled.Value && !linking.IsFacebookLogged.Value);
    }
}
