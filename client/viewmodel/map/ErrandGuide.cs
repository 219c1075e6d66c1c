using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Knows where on this map the followed errand goes on.</summary>
public interface IErrandGuide
{
    /// <summary>The way there has been shown in place of that to the last errand, and is worth a look.</summary>
    event Action<Int2> WayChanged;

    /// <summary>The mark of the errand, else that of a beginner's first one, else the way home.</summary>
    Int2 Goal { get; }
}

/// <inheritdoc cref="IErrandGuide"/>
/// <remarks>The way to one errand must not stand there as that to another, for whoever has chosen anew.</remarks>
public sealed class ErrandGuide(IMapViewModel map, ITutorialOverlayViewModel lessons) : IErrandGuide, ITickable
{
    public event Action<Int2>? WayChanged;

    public Int2 Goal { get; private set; }

    public void Tick()
    {
        ILocationViewModel here = map.CurrentLocation;
        if (!here.Exists) return;

        Int2 next = here.FindGoal(map.FavoriteQuest.Value?.ID);
        if (next == here.DrawParams.RecallChipPosition && here.TutorialArrow.Value != default) next = here.TutorialArrow.Value;
        bool isLeft = next != Goal && next != here.CarPositionInMatrix.Value && here.PathDrawer.Value is [.., var end] && end == Goal;
        bool isTaught = !string.IsNullOrEmpty(lessons.MessageKey.Value);
        if (isLeft && (isTaught || !(map.BottomPanelInteractive.Value && map.InputEnable.Value && map.MovementStopped.Value))) return;

        Goal = next;
        if (!isLeft) return;

        map.HandleSingleTouch(next);
        WayChanged?.Invoke(next);
    }
}
