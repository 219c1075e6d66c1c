using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The tutorial about fuel. Its stage about moving the map never appears, because TutorialStages.csv does not contain it.
/// </summary>
public sealed class MapMoveTutorialView : MapTutorialBase
{
    private MapMoveTutorialViewModel tutorial = null!;

    [Inject]
    public void Initialize(MapMoveTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        this.tutorial = tutorial;
        AddStage(
            tutorial.Fuel, 0.2f, Continue, () => [Fader(Panels.Tank), Highlighter(Panels.Tank)],
            first: () => tutorial.EnableCameraControll(false));
        AddDragStage(tutorial.CameraMove);
    }

    private void Continue()
    {
        Next();
        tutorial.EnableCameraControll(true);
    }
}
