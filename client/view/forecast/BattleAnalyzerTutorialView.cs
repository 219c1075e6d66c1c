/*
 * Defines the four steps of this tutorial in order, each with its text and the areas of the
 * analyzer window that it points out. The first step leads to the analyze button, and the later
 * ones to the result, the two buttons for the decision and the battery.
 */
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>The tutorial for the player's first forecast, which needs no charge.</summary>
public sealed class BattleAnalyzerTutorialView : CanvasTutorialProviderView
{
    private RectTransform analyzeButtonRect = null!;
    private RectTransform resultRect = null!;
    private RectTransform toBattleButtonRect = null!;
    private RectTransform acceptResultRect = null!;
    private RectTransform batteryRect = null!;

    [Inject]
    public void Initialize(BattleAnalyzerTutorialViewModel tutorial, IBattleAnalyzerViewModel analyzer)
    {
        base.Initialize(tutorial);
        // The finger's action runs the analysis first and then moves on. Next is not passed to the
        // stage itself here, unlike in the other steps.
        AddStage(tutorial.BattleAnalyze_1, 1, () => [Finger(analyzeButtonRect, analyzer.AnalyzeButtonFromTutorialClick + Next)]);
        AddStage(tutorial.BattleAnalyze_2, 0.1f, Next, () => [Fader(resultRect, Next)]);
        AddStage(tutorial.BattleAnalyze_3, 0.8f, Next, () =>
            [new GroupAreaView([toBattleButtonRect, acceptResultRect], AreaTypeEnum.Highlighter, Next)]);
        AddStage(tutorial.BattleAnalyze_4, 0.2f, Next, () => [Fader(batteryRect), Highlighter(batteryRect)]);
    }
}
