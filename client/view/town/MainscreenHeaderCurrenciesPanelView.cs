using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>Shows the player's coins, gems and fuel above the town.</summary>
public sealed class MainscreenHeaderCurrenciesPanelView : BaseBindableBehaviour
{
    private CurrencyView softView = null!;
    private CurrencyView hardView = null!;
    private TextLabel fuelResourceCounterText = null!;
    private AdvancedButton addHardCurrencyButton = null!;

    [Inject]
    public void Initialize(IMainscreenHeaderCurrenciesPanelViewModel viewModel, IMainscreenViewModel mainscreen, IDowntownViewModel town)
    {
        softView.Initialize(viewModel.SoftCurrencyAmount);
        hardView.Initialize(viewModel.HardCurrencyAmount);
        addHardCurrencyButton.Setup(viewModel.OpenAddHardCurrency, () => town.ExplainLock(BuildingType.Shop), SoundManager);
        Bind(viewModel.FuelResourceAmount, fuel => fuelResourceCounterText.Text = fuel);

        // Grey out the button only while the shop is locked. Behind a window, the whole main screen is disabled, but keeps its colours.
        Bind(mainscreen.ShopIsLocked, locked => addHardCurrencyButton.Interactable = !locked);
    }
}
