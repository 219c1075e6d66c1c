using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine;

/// <summary>
/// Debounces clicks: some window managers make a second one of a very short one, as remote control sends it. No hand is that fast.
/// </summary>
internal sealed class ClickEcho
{
    private static readonly TimeSpan Fastest = TimeSpan.FromMilliseconds(25);

    private Vector2 lastPoint = InputSystem.Nowhere;
    private TimeSpan lastRelease;
    private bool isEcho;

    /// <summary>Whether this press or release belongs to an echo, and should not count.</summary>
    public bool Hears(bool isPress, Vector2 point, TimeSpan at)
    {
        if (isPress) isEcho = point == lastPoint && at - lastRelease < Fastest;
        else if (!isEcho) (lastPoint, lastRelease) = (point, at);
        return isEcho;
    }
}
