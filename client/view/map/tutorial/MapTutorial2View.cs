using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial about the very first drive, which ends at the enemy who guards the road.</summary>
public sealed class MapTutorial2View : MapLessonView
{
    private MapTutorial2ViewModel lesson = null!;

    [Inject]
    public void Initialize(MapTutorial2ViewModel lesson)
    {
        base.Initialize(lesson);
        this.lesson = lesson;
        Teach(lesson.Intro1, 0.85f, Next, () => []);
        Teach(lesson.Intro2, 0.85f, PointAtFirstCell);
        Teach(lesson.Intro3, 0.85f, PointAtFirstCell);
        Teach(
            lesson.Enemy1, 0.2f, LookAtCar + new Action(lesson.HandleEnemy1Click), () => Light(lesson.EnemyCellPosition),
            first: () => LookAt(lesson.EnemyCellPosition));
        Teach(lesson.Enemy2, 0.2f, Next);
        Teach(
            lesson.Enemy3, 0.2f, LookAtCar + new Action(lesson.HandleEnemy3Click),
            () => lesson.ExitCellPosition is { } exit ? Light(exit) : null,
            first: () => LookAt(lesson.ExitCellPosition ?? lesson.EnemyCellPosition));
    }

    private AreaView[] PointAtFirstCell() =>
    [
        new WorldAreaView(
            new(lesson.IntroCellPosition - lesson.CellSize / 2, lesson.CellSize), AreaTypeEnum.FingerHighlighter,
            lesson.HandleIntroCellClick),
    ];
}
