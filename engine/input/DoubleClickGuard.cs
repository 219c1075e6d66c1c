using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Keeps the second press of a double click from whatever the first one has brought to that place: the player has not seen it yet.
/// Pressing one and the same thing again and again stays possible, unless it is a <see cref="Button.OncePerDoubleClick"/>.
/// </summary>
internal sealed class DoubleClickGuard
{
    private const double ReactionTime = 0.3;

    // However long a frame takes, it shows nothing new meanwhile.
    private const double MostOfAFrame = 0.05;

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
        age += Math.Min(seconds, MostOfAFrame);

        // What was bought comes with the answer, which unlocks the button or takes it away. Only from then on can it be seen.
        bool waited = isWaiting;
        isWaiting = clicked?.Get<Button>() is { OncePerDoubleClick: true, IsInteractable: false } button && button.IsShown();
        if (waited && !isWaiting) age = 0;
    }

    public bool Refuses(SceneObject? target, Vector2 point, float reach) =>
        clicked is not null && age < ReactionTime
        && (clicked == target ? clicked.Get<Button>() is { OncePerDoubleClick: true } : Vector2.Distance(place, point) < reach);
}
