using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial about the very first drive: to the enemy who guards the road and, after the battle, to the exit.</summary>
public sealed class MapTutorial2View : MapTutorialBase
{
    private MapTutorial2ViewModel tutorial = null!;

    [Inject]
    public void Initialize(MapTutorial2ViewModel tutorial)
    {
        base.Initialize(tutorial);
        this.tutorial = tutorial;
        AddStage(tutorial.Intro1, 0.85f, Next, () => []);
        AddStage(tutorial.Intro2, 0.85f, PointAtFirstCell);
        AddStage(tutorial.Intro3, 0.85f, PointAtFirstCell);
        AddStage(
            tutorial.Enemy1, 0.2f, LookAtCar + new Action(tutorial.HandleEnemy1Click), () => Light(tutorial.EnemyCellPosition),
            first: () => LookAt(tutorial.EnemyCellPosition));
        AddStage(tutorial.Enemy2, 0.2f, Next);
        AddStage(
            tutorial.Enemy3, 0.2f, LookAtCar + new Action(tutorial.HandleEnemy3Click),
            () => tutorial.ExitCellPosition is { } exit ? Light(exit) : null,
            first: () => LookAt(tutorial.ExitCellPosition ?? tutorial.EnemyCellPosition));
    }

    private AreaView[] PointAtFirstCell() =>
    [
        new WorldAreaView(
            new(tutorial.IntroCellPosition - tutorial.CellSize / 2, tutorial.CellSize), AreaTypeEnum.FingerHighlighter,
            tutorial.HandleIntroCellClick),
    ];
}
