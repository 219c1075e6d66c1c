using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>Coins, gems and fuel over the town.</summary>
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

        // Only a locked shop greys the button: under a window it rests with the whole main screen, and keeps its colour.
        Bind(mainscreen.ShopIsLocked, locked => addHardCurrencyButton.Interactable = !locked);
    }
}
