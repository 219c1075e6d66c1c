using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>Shows the trader's level above the offers. A click opens the window that explains the trader's bonuses.</summary>
public sealed class VendorStripView : BaseBindableBehaviour
{
    private AdvancedButton vendorButton = null!;
    private TextLabel levelText = null!;
    private Image progressImage = null!;
    private TextLabel progressText = null!;

    [Inject]
    public void Initialize(IShopViewModel shop)
    {
        IVendorViewModel vendor = shop.VendorViewModel;
        vendorButton.Setup(shop.ShowVendorInfoWindow, SoundManager);
        BindLocalized(() => levelText.Text = Helper.GetBuildingLevelText(vendor.Level.Value, Localization), vendor.Level);
        Bind(vendor.LevelProgress, progress => progressImage.FillAmount = progress);
        BindLocalized(ShowProgress, vendor.IsMaxExperience, vendor.LevelProgress);

        void ShowProgress()
        {
            string percent = $"{vendor.LevelProgress.Value:0.#%}";
            progressText.Text = vendor.IsMaxExperience.Value ? Localization.GetText("general_maxlvl") : percent;
        }
    }
}
