using System.Numerics;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The first tutorial on the map for an A/B test group: an overview of the map, how to drive, fuel, and the quest.</summary>
public sealed class MapTutorialView : MapTutorialBase
{
    private static readonly uint FirstSpawner = IDResolver.GetUID(questID: 655, nodeID: 1);

    private ChipView? Monster
    {
        get
        {
            Int2 start = Map.CurrentLocation.StartPlayerPosition.Value;
            return MapView.Chips.Where(chip => chip is not QuestChipView)
                .OrderBy(chip => chip.SpawnerID != FirstSpawner)
                .ThenBy(chip => Vector2.Distance(new(chip.PositionInMatrix.x, chip.PositionInMatrix.y), new(start.x, start.y)))
                .FirstOrDefault();
        }
    }

    [Inject]
    public void Initialize(MapTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, () => Zoom(isWide: true));
        AddStage(tutorial.ShowScale, 0.2f, () => Zoom(isWide: false));
        AddStage(tutorial.FirstStep, 0.8f, PointAtMonster, first: LookAtMonster);
        AddStage(tutorial.StartMoving, 0.8f, PointAtMonster);
        AddStage(tutorial.FuelEconomy, 0.2f, Next, () => [Fader(Panels.Tank, Next), Highlighter(Panels.Tank, Next)]);
        AddStage(tutorial.Quest, 0.2f, Next, () => [Fader(Panels.QuestButton, Next), Highlighter(Panels.QuestButton, Next)]);
        AddStage(tutorial.Ending, 0.2f, Next + LookAtCar, () => [], first: LookAtObjective);
    }

    private void Zoom(bool isWide)
    {
        MapView.MapCamera.FlagFocus = true;
        MapView.MapCamera.SetTutorScale(isWide);
        Next();
    }

    /// <summary>
    /// Centres the monster on the screen, so that the tutorial's text does not cover it. The camera jumps there, because the hand that
    /// points at the monster appears only after the camera has stopped.
    /// </summary>
    private void LookAtMonster()
    {
        if (Monster is not { } monster) return;

        LookAt(monster.Transform.LocalPosition.XY());
        MapView.MapCamera.MoveTo(monster.PositionInMatrix);
    }

    /// <summary>
    /// Points at the monster. The player must click it twice: the first click shows the route, and the second one starts the drive.
    /// </summary>
    private AreaView[]? PointAtMonster() => Monster is { } monster
        ? [Fader(monster.SpriteRenderer), Finger(monster.SpriteRenderer, Next + (() => Map.HandleSingleTouch(monster.PositionInMatrix)))]
        : null;

    private void LookAtObjective()
    {
        if (MapView.Chips.OfType<QuestChipView>().FirstOrDefault() is { } chip) LookAt(chip.Transform.LocalPosition.XY());
    }
}
