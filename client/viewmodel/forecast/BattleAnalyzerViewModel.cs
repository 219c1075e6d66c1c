/*
 * Backs the battle analyzer's window by turning clicks into calls on the analyzer model, the map
 * model and the window state machine. Status, timer and the accept flag come straight from the
 * model, while the hero and enemy lists are wrapped anew when the model's lists change. The
 * analyze button picks its step from the timer and the status, and can lead to the window with
 * charge items. Whether the player owns such an item is read from that window's view-model, which
 * follows the warehouse.
 */
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

public interface IBattleAnalyzerViewModel : IInteractableViewModel
{
    ITimerViewModel Timer { get; }
    IReadOnlyModelItem<bool> AcceptingInProcess { get; }
    IReadOnlyModelItem<BattleAnalyzerStatus> Condition { get; }
    IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerCreatureViewModel>?> Heroes { get; }
    IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerCreatureViewModel>?> Enemies { get; }
    float FakeAnalyzeTime { get; }

    /// <summary>Whether the player has an item that charges the battle analyzer.</summary>
    bool CheckForCharges();

    void AcceptButtonClick();

    void AnalyzeButtonClick();

    void AnalyzeButtonFromTutorialClick();

    void ToBuyAnalyzerButtonClick();

    void ToBattleButtonClick();
}

/// <summary>View-model of the battle analyzer's window. The player cannot leave it while the game applies an accepted forecast.</summary>
public sealed class BattleAnalyzerViewModel : NestedStateMachineViewModel<IBattleAnalyzerState>, IBattleAnalyzerViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IBattleAnalyzerModel analyzer;
    private readonly IBuyBattleAnalyzerViewModel chips;
    private readonly IMapModel map;
    private readonly ModelItem<IReadOnlyList<IBattleAnalyzerCreatureViewModel>?> heroes = new(null);
    private readonly ModelItem<IReadOnlyList<IBattleAnalyzerCreatureViewModel>?> enemies = new(null);

    public BattleAnalyzerViewModel(
        INestedStateMachine windows, IBattleAnalyzerModel analyzer, IBuyBattleAnalyzerViewModel chips, IMapModel map)
        : base(windows)
    {
        this.windows = windows;
        this.analyzer = analyzer;
        this.chips = chips;
        this.map = map;
        Timer = Own(new TimerViewModel(analyzer.Timer));
        // A null list from the model stays null, so the view can tell "no forecast" from an empty
        // one. ToArray creates the wrappers once per change; later reads of the list return the
        // same objects.
        Bind(analyzer.Heroes, forecasts => heroes.Set(forecasts?.Select(hero => new BattleAnalyzerHeroViewModel(hero)).ToArray()));
        Bind(analyzer.Enemies, forecasts => enemies.Set(forecasts?.Select(enemy => new BattleAnalyzerEnemyViewModel(enemy)).ToArray()));
    }

    public ITimerViewModel Timer { get; }
    public IReadOnlyModelItem<bool> AcceptingInProcess => analyzer.AcceptingInProcess;
    public IReadOnlyModelItem<BattleAnalyzerStatus> Condition => analyzer.Condition;
    public IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerCreatureViewModel>?> Heroes => heroes;
    public IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerCreatureViewModel>?> Enemies => enemies;
    public float FakeAnalyzeTime => analyzer.FakeAnalyzeTime;

    /// <summary>
    /// The list is null until the model has supplied charge items. The comparison with true turns
    /// that case into false, as it does for an empty list or one without owned items.
    /// </summary>
    public bool CheckForCharges() => chips.ChargeItems.Value?.Any(chip => chip.ItemExist.Value) == true;

    public void AcceptButtonClick() => analyzer.AcceptBattleResultButtonClick();

    /// <summary>
    /// Goes past the status and timer checks of AnalyzeButtonClick, so the model decides what a
    /// tutorial click does.
    /// </summary>
    public void AnalyzeButtonFromTutorialClick() => analyzer.Analyze(fromTutorial: true);

    /// <summary>
    /// Starts the forecast. If the battery is empty, the first click shows a message, and the second one opens the window with charge
    /// items.
    /// </summary>
    public void AnalyzeButtonClick()
    {
        // In any other status the click is ignored, so it cannot start a second forecast or open
        // the window with charge items.
        if (Condition.Value is not (BattleAnalyzerStatus.NotAnalyzed or BattleAnalyzerStatus.NoCharge)) return;

        // The timer is tested before the status. If the player charges the battery while the
        // status is still NoCharge, the next click therefore starts the forecast instead of
        // opening the charge window again.
        if (analyzer.Timer.IsActive) analyzer.Analyze(fromTutorial: false);
        else if (Condition.Value == BattleAnalyzerStatus.NotAnalyzed) analyzer.NoCharge();
        else ToBuyAnalyzerButtonClick();
    }

    public void ToBuyAnalyzerButtonClick()
    {
        if (!AcceptingInProcess.Value) windows.Event(BattleAnalyzerState.BuyBattleAnalyzerEvent);
    }

    public void ToBattleButtonClick()
    {
        // Unlike the charge window, the fight also requires this window to be interactive at the
        // moment of the click.
        if (!AcceptingInProcess.Value && IsInteractive.Value) map.StartFight();
    }
}
