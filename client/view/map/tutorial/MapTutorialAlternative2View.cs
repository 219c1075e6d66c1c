using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The tutorial in the first open location for an A/B test group: the quest, its objective, and how to move the map.
/// </summary>
public sealed class MapTutorialAlternative2View : MapTutorialBase
{
    private MapTutorialAlternative2ViewModel tutorial = null!;

    [Inject]
    public void Initialize(MapTutorialAlternative2ViewModel tutorial)
    {
        base.Initialize(tutorial);
        this.tutorial = tutorial;
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Quest, 0.2f, Next, () => [Fader(Panels.QuestButton), Highlighter(Panels.QuestButton)]);
        AddStage(tutorial.QuestInteractive, 0.2f, Continue, () => Light(tutorial.QuestCellPosition), first: ShowObjective);
        AddDragStage(tutorial.LookAround);
    }

    private void ShowObjective()
    {
        tutorial.MapControlsEnable(false);
        LookAt(tutorial.QuestCellPosition);
    }

    private void Continue()
    {
        LookAtCar();
        tutorial.MapControlsEnable(true);
        Next();
    }
}
