using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Knows where on this map the followed errand goes on.</summary>
public interface IErrandGuide
{
    /// <summary>The way there has been shown in place of that to the last errand, and is worth a look.</summary>
    event Action<Int2> WayChanged;

    /// <summary>A cell, or none where the errand has no mark.</summary>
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
        bool isTaught = !string.IsNullOrEmpty(lessons.MessageKey.Value);
        if (!here.Exists || here.TutorialArrow.Value != default || isTaught) return;

        Int2 next = here.FindGoal(map.FavoriteQuest.Value?.ID);
        bool isLeft = next != Goal && next != here.CarPositionInMatrix.Value && here.PathDrawer.Value is [.., var end] && end == Goal;
        if (isLeft && !(map.BottomPanelInteractive.Value && map.InputEnable.Value && map.MovementStopped.Value)) return;

        Goal = next;
        if (!isLeft) return;

        map.HandleSingleTouch(next);
        WayChanged?.Invoke(next);
    }
}
