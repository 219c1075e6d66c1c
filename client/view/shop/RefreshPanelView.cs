using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>
/// Lets the player refresh the offers early in exchange for coins or a video. If no video is available, the player can pay with gems
/// instead.
/// </summary>
public sealed class RefreshPanelView : DefaultView
{
    private TextLabel titleText = null!;
    private ButtonInfo softRefreshButton = null!;
    private ButtonInfo hardRefreshButton = null!;
    private ButtonInfo adsRefreshButton = null!;
    private PriceItemView softPrice = null!;
    private PriceItemView hardPrice = null!;
    private TextLabel adsLabel = null!;

    [Inject]
    public void Initialize(IRefreshPanelViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "refresh_for");
        BindButton(softRefreshButton, "general_refresh_soft", viewModel.RefreshForSoftSuccess, viewModel.RefreshForSoftFailed);
        BindButton(hardRefreshButton, "general_refresh_hard", viewModel.RefreshForHard);
        BindButton(adsRefreshButton, "general_refresh_ad", viewModel.RefreshForAds);
        BindLocalized(() => adsLabel.Text = Helper.GetFilmText(Localization));

        softPrice.Initialize(viewModel.SoftRefreshPrice);
        hardPrice.Initialize(viewModel.HardRefreshPrice);
        Bind(viewModel.SoftRefreshButton.IsInteractive, softRefreshButton.Button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        Bind(viewModel.HardRefreshButton.IsInteractive, hardRefreshButton.Button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        Bind(viewModel.IsAdsAvailable, hasFilm =>
        {
            adsRefreshButton.ObjectActive(hasFilm);
            hardRefreshButton.ObjectActive(!hasFilm);
        });
    }
}
