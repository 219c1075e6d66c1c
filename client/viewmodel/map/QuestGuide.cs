using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>The targets to which the map shows an arrow: the marker of the quest, the car and the exit.</summary>
public readonly record struct VisibleArrows(bool ToGoal, bool ToCar, bool ToHome);

/// <summary>Finds the position on the map where the displayed quest continues.</summary>
/// <remarks>
/// When this position changes, for example because the player follows another quest, this class also replaces the displayed path if it
/// leads to the old position.
/// </remarks>
public sealed class QuestGuide(IMapViewModel map, ITutorialOverlayViewModel tutorials) : ITickable
{
    /// <summary>Raised after the displayed path has changed to the new <see cref="Goal"/>, so that the camera can show it.</summary>
    public event Action<Int2>? PathChanged;

    /// <summary>
    /// The cell of the quest's marker. If this location has none, <see cref="ILocationViewModel.TutorialArrow"/>, or else the exit.
    /// </summary>
    public Int2 Goal { get; private set; }

    /// <summary>Whether a tutorial text is visible. The map then hides the arrows to the car and the exit.</summary>
    private bool IsTutorialRunning => !string.IsNullOrEmpty(tutorials.MessageKey.Value);

    /// <summary>
    /// Whether the tutorial about moving the map is visible. It has its own arrows, and its text would cover half of the arrow to the
    /// quest.
    /// </summary>
    private bool IsDragTutorialRunning => tutorials.Areas.Any(area => area.Type == AreaTypeEnum.BorderArrows);

    /// <summary>Returns the arrows that the screen must show.</summary>
    /// <param name="isInSight">Returns whether a cell is visible and not covered by a panel.</param>
    /// <param name="isOnScreen">Returns whether a cell is on the screen, even if a panel covers it.</param>
    public VisibleArrows FindVisibleArrows(Func<Int2, bool> isInSight, Func<Int2, bool> isOnScreen)
    {
        ILocationViewModel location = map.CurrentLocation;
        if (!location.Exists) return default;

        bool isFirstQuest = Goal != default && Goal == location.TutorialArrow.Value;
        if (IsTutorialRunning) return new(ToGoal: isFirstQuest && !IsDragTutorialRunning, ToCar: false, ToHome: false);

        Int2 car = location.CarPositionInMatrix.Value;
        Int2 home = location.DrawParams.RecallChipPosition;
        bool isCarAway = !isFirstQuest && !isOnScreen(car);
        return new(
            ToGoal: isFirstQuest || Goal != default && !isInSight(Goal) && !(isCarAway && Goal == car),
            ToCar: isCarAway,
            ToHome: home != Goal && home != car && !isInSight(home));
    }

    public void Tick()
    {
        ILocationViewModel location = map.CurrentLocation;
        if (!location.Exists) return;

        Int2 next = location.FindGoal(map.FavoriteQuest.Value?.ID);
        if (next == location.DrawParams.RecallChipPosition && location.TutorialArrow.Value != default) next = location.TutorialArrow.Value;
        bool leadsToOldGoal = location.PathDrawer.Value is [.., var end] && end == Goal;
        bool isObsolete = next != Goal && next != location.CarPositionInMatrix.Value && leadsToOldGoal;
        bool canDrive = map.BottomPanelInteractive.Value && map.InputEnable.Value && map.MovementStopped.Value;
        if (isObsolete && (IsTutorialRunning || !canDrive)) return;

        Goal = next;
        if (!isObsolete) return;

        map.HandleSingleTouch(next);
        PathChanged?.Invoke(next);
    }
}
