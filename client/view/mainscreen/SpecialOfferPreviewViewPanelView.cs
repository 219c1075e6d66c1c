using Brassfold.Cinderlot.ViewModel.Settings;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>The row over the town: special offers that the player has seen, then the gifts for a video and for linking.</summary>
public sealed class SpecialOfferPreviewViewPanelView : BaseBindableBehaviour
{
    private readonly Dictionary<string, SpecialOfferPreviewView> tiles = [];
    private SpecialOfferPreviewView specialOfferPreviewView = null!;
    private ButtonInfo currencyAdButton = null!;
    private ButtonInfo facebookLoginButton = null!;

    [Inject]
    public void Initialize(ISpecialOfferPreviewPanelViewModel viewModel, IFacebookConnectPopupViewModel linking)
    {
        BindToAddItem(viewModel.SpecialOffers, offer => AddTile(offer, viewModel));
        BindToRemoveItem(viewModel.SpecialOffers, RemoveTile);

        BindButton(currencyAdButton, "town_adhard_label", viewModel.ShowCurrencyAd);
        Bind(viewModel.AdsVisible, currencyAdButton.ObjectActive);

        BindButton(facebookLoginButton, "settings_fbconnect_get_bonus", linking.ShowPopup);
        BindWithoutArgument(linking.IsFacebookLogged, ShowLinking);
        BindWithoutArgument(linking.IsFacebookDisabled, ShowLinking);

        void ShowLinking() => facebookLoginButton.ObjectActive(
            !linking.IsFacebookGlobalDisabled && !linking.IsFacebookDisabled.Value && !linking.IsFacebookLogged.Value);
    }

    private void AddTile(ISpecialOfferViewModel offer, IShowSpecialOfferPopupViewModel opener)
    {
        if (tiles.ContainsKey(offer.Key)) return;

        SpecialOfferPreviewView tile = tiles[offer.Key] = specialOfferPreviewView.Clone();
        tile.Initialize(offer, opener);
    }

    private void RemoveTile(ISpecialOfferViewModel offer)
    {
        if (tiles.Remove(offer.Key, out SpecialOfferPreviewView? tile)) tile.Owner.Destroy();
    }
}
