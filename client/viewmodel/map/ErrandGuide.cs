using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Knows where on this map the followed errand goes on.</summary>
public interface IErrandGuide
{
    /// <summary>The way there has been shown in place of that to the last errand, and is worth a look.</summary>
    event Action<Int2> WayChanged;

    /// <summary>The mark of the errand, else that of a beginner's first one, else the way home.</summary>
    Int2 Goal { get; }

    /// <summary>The arrows that are due to whoever sees these cells.</summary>
    /// <param name="isInSight">Whether a cell is seen, and under no panel.</param>
    /// <param name="isOnScreen">Whether a cell is at least under a panel.</param>
    DueArrows FindDueArrows(Func<Int2, bool> isInSight, Func<Int2, bool> isOnScreen);
}

/// <summary>Which places an arrow points to.</summary>
public readonly record struct DueArrows(bool ToGoal, bool ToCar, bool ToHome);

/// <inheritdoc cref="IErrandGuide"/>
/// <remarks>The way to one errand must not stand there as that to another, for whoever has chosen anew.</remarks>
public sealed class ErrandGuide(IMapViewModel map, ITutorialOverlayViewModel lessons) : IErrandGuide, ITickable
{
    public event Action<Int2>? WayChanged;

    public Int2 Goal { get; private set; }

    /// <summary>A lesson speaks, and points at something else.</summary>
    private bool IsTaught => !string.IsNullOrEmpty(lessons.MessageKey.Value);

    /// <summary>The lesson about dragging shows arrows of its own. Its text would cover half of the arrow to the errand.</summary>
    private bool IsTaughtToDrag => lessons.Areas.Any(area => area.Type == AreaTypeEnum.BorderArrows);

    public DueArrows FindDueArrows(Func<Int2, bool> isInSight, Func<Int2, bool> isOnScreen)
    {
        ILocationViewModel here = map.CurrentLocation;
        if (!here.Exists) return default;

        bool isFirstErrand = Goal != default && Goal == here.TutorialArrow.Value;
        if (IsTaught) return new(ToGoal: isFirstErrand && !IsTaughtToDrag, ToCar: false, ToHome: false);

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
        if (isLeft && (IsTaught || !(map.BottomPanelInteractive.Value && map.InputEnable.Value && map.MovementStopped.Value))) return;

        Goal = next;
        if (!isLeft) return;

        map.HandleSingleTouch(next);
        WayChanged?.Invoke(next);
    }
}
