using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tutorial that introduces the battle analyzer on the map.</summary>
public sealed class BattleAnalyzerOnMapTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_battleanalyzer_onmap)
{
    public StageFlag BattleAnalyze_Start { get; } = new(1);

    protected override void SetInteractive(bool value)
    {
        if (TutorialModel.IsBattleAnalyzerAvailable) base.SetInteractive(value);
    }
}

/// <summary>The tutorial in which the player gets the first forecast of a battle.</summary>
public sealed class BattleAnalyzerTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IBattleAnalyzerModel analyzer)
    : TutorialProviderViewModel<IBattleAnalyzerState>(tutorials, windows, TutorialEnum.tutorial_battleanalyzer)
{
    public StageFlag BattleAnalyze_1 { get; } = new(1);
    public StageFlag BattleAnalyze_2 { get; } = new(2);
    public StageFlag BattleAnalyze_3 { get; } = new(3);
    public StageFlag BattleAnalyze_4 { get; } = new(4);

    protected override void SetInteractive(bool value)
    {
        if (TutorialModel.IsBattleAnalyzerAvailable) base.SetInteractive(value);
    }

    /// <summary>
    /// Skips the stage in which the player clicks the button of the analyzer. If the analyzer is charged, it has already started without a
    /// click.
    /// </summary>
    protected override bool Skips(TutorialStage stage) => stage.Stage == 1 && analyzer.Timer.IsActive;
}
