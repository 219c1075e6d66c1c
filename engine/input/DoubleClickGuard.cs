using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Ignores the second press of a double click if the first one has changed what is at this position, because the player has not seen the
/// change yet. Repeated presses on the same control are allowed, except for buttons with <see cref="Button.OncePerDoubleClick"/>.
/// </summary>
internal sealed class DoubleClickGuard
{
    private const double ReactionTime = 0.3;

    // The maximum time in seconds by which one frame increases the time since the click. A longer frame does not give the player more time
    // to react, because it shows nothing new.
    private const double MaxCountedFrame = 0.05;

    private SceneObject? clicked;
    private Vector2 place;
    private double age;
    private bool isWaiting;

    public void Remember(SceneObject? target, Vector2 point)
    {
        clicked = target;
        place = point;
        age = 0;
    }

    public void PassFrame(double seconds)
    {
        age += Math.Min(seconds, MaxCountedFrame);

        // After a purchase, the server's response unlocks or removes the button. The time since the click restarts at this moment, because
        // the player can see the result only now.
        bool waited = isWaiting;
        isWaiting = clicked?.Get<Button>() is { OncePerDoubleClick: true, IsInteractable: false } button && button.IsShown();
        if (waited && !isWaiting) age = 0;
    }

    public bool IsBlocked(SceneObject? target, Vector2 point, float reach) =>
        clicked is not null && age < ReactionTime
        && (clicked == target ? clicked.Get<Button>() is { OncePerDoubleClick: true } : Vector2.Distance(place, point) < reach);
}
