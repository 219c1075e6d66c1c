using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The window in which the player hires a recruit for coins or gems.</summary>
public sealed class HirePopupView : DefaultAnimatedView
{
    private TextLabel classText = null!;
    private TextLabel powerText = null!;
    private RecruitImage recruitPicture = null!;
    private Image rarityGlowImage = null!;
    private Image rarityFrame = null!;
    private StatsView statsView = null!;
    private RectTransform content = null!;
    private SceneObject hardPaymentOptionContainer = null!;
    private Image softPaymentOptionImage = null!;
    private PriceItemView softPaymentOptionTextPaymentView = null!;
    private PriceItemView hardPaymentOptionTextPaymentView = null!;
    private ButtonInfo softPaymentOptionBuyButtonInfo = null!;
    private ButtonInfo hardPaymentOptionBuyButtonInfo = null!;
    private ButtonInfo closeButtonInfo = null!;

    public RectTransform Content => content;

    public ButtonInfo SoftPaymentOptionBuyButtonInfo => softPaymentOptionBuyButtonInfo;

    [Inject]
    public void Initialize(IHirePopupViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindButton(softPaymentOptionBuyButtonInfo, "general_hire", viewModel.PurchaseForSoft);
        BindButton(hardPaymentOptionBuyButtonInfo, "general_hire", viewModel.PurchaseForHard);
        BindButton(closeButtonInfo, "close", viewModel.Close);
        Bind(viewModel.IsPurchaseForHardActive, hardPaymentOptionContainer.SetActive);
        Bind(viewModel.Recruit, ShowRecruit);
        BindLocalized(() => Introduce(viewModel.Recruit.Value), viewModel.Recruit);
    }

    private void Introduce(IRecruitViewModel? recruit)
    {
        if (recruit is null) return;

        string trade = Helper.GetRoleClassNameIcon(recruit.Role, "classname_" + recruit.ClassKey, Localization);
        classText.Text = $"{HeroNames.Show(recruit.Name, Localization)} {trade}";
    }

    private void ShowRecruit(IRecruitViewModel? recruit)
    {
        if (recruit is null) return;

        recruitPicture.Show(recruit.AppearanceKey, recruit.Rarity);
        rarityGlowImage.Color = Helper.GetRecruitRarityFrameColor(recruit.Rarity);
        rarityFrame.Sprite = Helper.GetCardFrameSprite(recruit.Rarity);
        powerText.Text = $"{(int)recruit.PowerMin}-{(int)recruit.PowerMax}";
        statsView.BindStatIntevals(
            from type in StatsBarChartTavernPanel.Shown
            join range in recruit.Stats on type equals range.Type
            select range);
        softPaymentOptionTextPaymentView.Initialize(recruit.HirePriceSoft);
        hardPaymentOptionTextPaymentView.Initialize(recruit.HirePriceHard);

        // Only recruits from a contract are free. For them, show the icon of a contract, an envelope, instead of a coin.
        bool isFree = recruit.HirePriceSoft.Price.Value?.PriceUnits is [IQuantitativePriceUnit { Amount: 0 }];
        softPaymentOptionImage.Sprite = Helper.GetSprite(isFree ? "icon/envelope" : "text/soft");
    }
}
