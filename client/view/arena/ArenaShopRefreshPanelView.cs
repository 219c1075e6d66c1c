using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>
/// Lets the player refresh the offers of the arena shop in exchange for victory tokens or gems. A click outside closes the panel.
/// </summary>
public sealed class ArenaShopRefreshPanelView : DefaultView
{
    private TextLabel titleText = null!;
    private PriceItemView victoryTokenRefreshTextPaymentView = null!;
    private PriceItemView hardRefreshTextPaymentView = null!;
    private AdvancedButton victoryTokenRefreshButton = null!;
    private AdvancedButton hardRefreshButton = null!;
    private AdvancedButton outside = null!;

    [Inject]
    public void Initialize(IArenaShopRefreshPanelViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "refresh_for");
        victoryTokenRefreshButton.Setup(viewModel.RefreshForVictoryTokenSuccess, viewModel.RefreshForVictoryTokenFailed, SoundManager);
        hardRefreshButton.Setup(viewModel.RefreshForHard, SoundManager);
        outside.Setup(viewModel.Leave, SoundManager);
        victoryTokenRefreshTextPaymentView.Initialize(viewModel.VictoryTokenRefreshPrice);
        hardRefreshTextPaymentView.Initialize(viewModel.HardRefreshPrice);
        Bind(viewModel.VictoryTokenRefreshButton.IsInteractive, victoryTokenRefreshButton.SetInteractable);
        Bind(viewModel.HardRefreshButton.IsInteractive, hardRefreshButton.SetInteractable);
    }
}
