using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>The tutorial on the map that informs the player about the battle analyzer, which forecasts battles.</summary>
public sealed class BattleAnalyzerOnMapTutorialView : TutorialProviderView
{
    [Inject]
    public void Initialize(BattleAnalyzerOnMapTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.BattleAnalyze_Start, 0.5f, Next);
    }
}
