using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>Shows the trader's level, his current bonuses and the bonus of the next level.</summary>
public sealed class VendorInfoWindowView : DefaultAnimatedView
{
    private readonly ReusedViews<VendorBonusView> bonuses = new();

    private TextLabel vendorNameText = null!;
    private TextLabel currentLevelText = null!;
    private TextLabel nextLevelText = null!;
    private Image levelProgressbar = null!;
    private SceneObject nextLevelPanel = null!;
    private TextLabel nextLevelBonusText = null!;
    private SceneObject bonusPanel = null!;
    private VendorBonusView bonusTemplate = null!;
    private SceneObject noBonusPanel = null!;

    [SetByCode]
    private IVendorViewModel vendor = null!;

    [Inject]
    public void Initialize(IVendorInfoWindowViewModel viewModel)
    {
        vendor = viewModel.VendorViewModel;
        base.Initialize(viewModel);
        BindText(vendorNameText, "npc_jack_trader_name");

        // The bonuses change only together with the level, so they need no binding of their own.
        BindLocalized(ShowVendor, vendor.Level, vendor.LevelProgress, vendor.IsMaxExperience, vendor.NextBonus);
    }

    private static string Format(VendorBonus bonus, float value) =>
        (bonus == VendorBonus.OfferItemAmountIncrease ? $"{value:+0}" : $"{value:+0%}").Color(UIColors.Green);

    private void ShowVendor()
    {
        currentLevelText.Text = LevelText(vendor.Level.Value);
        nextLevelText.Text = vendor.IsMaxExperience.Value ? Localization.GetText("general_maxlvl") : LevelText(vendor.Level.Value + 1);
        nextLevelPanel.SetActive(!vendor.IsMaxExperience.Value);
        levelProgressbar.FillAmount = vendor.LevelProgress.Value;

        (VendorBonus next, float value) = vendor.NextBonus.Value;
        nextLevelBonusText.Text = next == VendorBonus.None
            ? Localization.GetText("workshop_mech_label_nobonus")
            : $"{Localization.GetText("workshop_mech_label_main")} {Format(next, value)} {next.Localize(Localization).ToLowerInvariant()}";

        bonusPanel.SetActive(vendor.Bonuses.Count > 0);
        noBonusPanel.SetActive(vendor.Bonuses.Count == 0);
        bonuses.Free();
        foreach ((VendorBonus bonus, float gain) in vendor.Bonuses)
            bonuses.Take(bonusTemplate).Show(bonus.Localize(Localization), Format(bonus, gain));
    }

    private string LevelText(int level) => Helper.GetBuildingLevelText(level, Localization);
}

/// <summary>Shows a current bonus of the trader.</summary>
public sealed class VendorBonusView : Behaviour
{
    private TextLabel nameText = null!;
    private TextLabel valueText = null!;

    public void Show(string name, string value)
    {
        nameText.Text = name;
        valueText.Text = value;
    }
}
