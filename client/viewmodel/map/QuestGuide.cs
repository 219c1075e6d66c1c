using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Finds the position on the map where the followed quest continues.</summary>
public interface IQuestGuide
{
    /// <summary>Raised after the displayed path has changed to the marker of another quest, so that the camera can show it.</summary>
    event Action<Int2> PathChanged;

    /// <summary>The cell of the quest's marker. If the quest has none here, the marker of the first tutorial, or else the exit.</summary>
    Int2 Goal { get; }

    /// <summary>Returns the arrows that the screen must show.</summary>
    /// <param name="isInSight">Returns whether a cell is visible and not covered by a panel.</param>
    /// <param name="isOnScreen">Returns whether a cell is on the screen, even if a panel covers it.</param>
    VisibleArrows FindVisibleArrows(Func<Int2, bool> isInSight, Func<Int2, bool> isOnScreen);
}

/// <summary>The targets to which an arrow points.</summary>
public readonly record struct VisibleArrows(bool ToGoal, bool ToCar, bool ToHome);

/// <inheritdoc cref="IQuestGuide"/>
/// <remarks>When the player follows another quest, the displayed path must not continue to lead to the previous one.</remarks>
public sealed class QuestGuide(IMapViewModel map, ITutorialOverlayViewModel tutorials) : IQuestGuide, ITickable
{
    public event Action<Int2>? PathChanged;

    public Int2 Goal { get; private set; }

    /// <summary>Whether a tutorial text is visible. Tutorials point to other targets.</summary>
    private bool IsTutorialRunning => !string.IsNullOrEmpty(tutorials.MessageKey.Value);

    /// <summary>The tutorial about moving the map has its own arrows, and its text would cover half of the arrow to the quest.</summary>
    private bool IsDragTutorialRunning => tutorials.Areas.Any(area => area.Type == AreaTypeEnum.BorderArrows);

    public VisibleArrows FindVisibleArrows(Func<Int2, bool> isInSight, Func<Int2, bool> isOnScreen)
    {
        ILocationViewModel here = map.CurrentLocation;
        if (!here.Exists) return default;

        bool isFirstErrand = Goal != default && Goal == here.TutorialArrow.Value;
        if (IsTutorialRunning) return new(ToGoal: isFirstErrand && !IsDragTutorialRunning, ToCar: false, ToHome: false);

        Int2 car = here.CarPositionInMatrix.Value;
        Int2 home = here.DrawParams.RecallChipPosition;
        bool isCarAway = !isFirstErrand && !isOnScreen(car);
        return new(
            ToGoal: isFirstErrand || Goal != default && !isInSight(Goal) && !(isCarAway && Goal == car),
            ToCar: isCarAway,
            ToHome: home != Goal && home != car && !isInSight(home));
    }

    public void Tick()
    {
        ILocationViewModel here = map.CurrentLocation;
        if (!here.Exists) return;

        Int2 next = here.FindGoal(map.FavoriteQuest.Value?.ID);
        if (next == here.DrawParams.RecallChipPosition && here.TutorialArrow.Value != default) next = here.TutorialArrow.Value;
        bool isLeft = next != Goal && next != here.CarPositionInMatrix.Value && here.PathDrawer.Value is [.., var end] && end == Goal;
        bool canDrive = map.BottomPanelInteractive.Value && map.InputEnable.Value && map.MovementStopped.Value;
        if (isLeft && (IsTutorialRunning || !canDrive)) return;

        Goal = next;
        if (!isLeft) return;

        map.HandleSingleTouch(next);
        PathChanged?.Invoke(next);
    }
}
