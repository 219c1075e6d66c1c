using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The tutorial in the first open location: fuel, the quest objective, and how to move the map. Its first two stages never appear, because
/// TutorialStages.csv does not contain them.
/// </summary>
public sealed class MapTutorial2SecondView : MapTutorialBase
{
    [Inject]
    public void Initialize(MapTutorial2SecondViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Stage1, 0.2f, Next);
        AddStage(tutorial.Stage2, 0.2f, Next, () => [Fader(Panels.QuestButton), Highlighter(Panels.QuestButton)]);
        AddStage(tutorial.Stage3, 0.2f, Next, () => [Fader(Panels.Tank), Highlighter(Panels.Tank)]);
        AddStage(
            tutorial.Stage4, 0.2f, LookAtCar + new Action(tutorial.HandleStage4Click), () => Light(tutorial.QuestCellPosition),
            first: () => LookAt(tutorial.QuestCellPosition));
        AddDragStage(tutorial.LookAround);
    }
}
