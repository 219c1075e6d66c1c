using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>
/// The window in which the player charges the battle analyzer with items. The player can buy items that are missing.
/// </summary>
public sealed class BuyBattleAnalyzerView : DefaultAnimatedView
{
    private TextLabel mainLabel = null!;
    private TextLabel remainingTimeLabel = null!;
    private BattleAnalyzerTimerView charge = null!;
    private CellContentView cellContent = null!;
    private ButtonInfo closeButton = null!;

    [Inject]
    public void Initialize(IBuyBattleAnalyzerViewModel chips)
    {
        base.Initialize(chips);
        charge.Initialize(chips.TimerViewModel);
        BindText(mainLabel, "battle_analyzer_buy_label_main");
        BindText(remainingTimeLabel, "battle_analyzer_buy_label_time");
        BindButton(closeButton, "close", chips.CloseButtonPressed);
        Bind(chips.ChargeItems, items => cellContent.ShowOnly(items ?? []));
    }
}
