using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The buttons that replace the recruits immediately, in exchange for coins, gems, a video or a contract.</summary>
public sealed class RefreshButtonsPanel : BaseBindableBehaviour
{
    private CanvasGroup group = null!;
    private TextLabel refreshForText = null!;
    private ButtonInfo buttonAdvancedSoft = null!;
    private ButtonInfo buttonAdvancedHard = null!;
    private ButtonInfo buttonAdvancedAds = null!;
    private ButtonInfo buttonAdvancedTicket = null!;
    private PriceItemView costLabelSoft = null!;
    private PriceItemView costLabelHard = null!;
    private TextLabel costLabelAds = null!;
    private TextLabel costLabelTicket = null!;

    [Inject]
    public void Initialize(ITavernRecrutingViewModel viewModel)
    {
        BindText(refreshForText, "refresh_for");
        BindButton(buttonAdvancedSoft, "general_refresh_soft", () => viewModel.ForceGenerateNewMercenaryes(CurrencyEnum.Soft));
        BindButton(buttonAdvancedHard, "general_refresh_hard", () => viewModel.ForceGenerateNewMercenaryes(CurrencyEnum.Hard));
        BindButton(buttonAdvancedAds, "general_refresh_ad", viewModel.ForceGenerateNewMercenariesForAds);
        BindButton(buttonAdvancedTicket, "general_refresh_contract", viewModel.TicketMercenaryGeneration);

        costLabelSoft.Initialize(viewModel.UpdateForSoftCurrencyCost);
        costLabelHard.Initialize(viewModel.UpdateForHardCurrencyCost);
        BindLocalized(
            () => costLabelTicket.Text =
                $"<color={PriceItemViewExtentions.ColorOf(viewModel.HasTicket.Value)}>{Localization.GetText("ticket")}</color>",
            viewModel.HasTicket);
        BindLocalized(() => costLabelAds.Text = Helper.GetFilmText(Localization));

        // Not cached, so that the buttons are disabled immediately. Otherwise, a second click in the same frame would send a second
        // request.
        Bind(viewModel.RefreshButtonsInteractable, canRefresh => group.Interactable = canRefresh, cached: false);
        Bind(viewModel.AdsAvailable, available =>
        {
            buttonAdvancedAds.ObjectActive(available);
            buttonAdvancedHard.ObjectActive(!available);
        });
    }
}
