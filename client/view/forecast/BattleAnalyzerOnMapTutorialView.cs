using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>Informs the player on the map that battles can now be forecast.</summary>
public sealed class BattleAnalyzerOnMapTutorialView : TutorialProviderView
{
    [Inject]
    public void Initialize(BattleAnalyzerOnMapTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.BattleAnalyze_Start, 0.5f, Next);
    }
}
