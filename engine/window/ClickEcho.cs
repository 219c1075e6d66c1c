using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine;

/// <summary>
/// Ignores duplicate clicks. Some window managers turn a very short click, such as one from remote control software, into two clicks.
/// Players cannot click that fast.
/// </summary>
internal sealed class ClickEcho
{
    private static readonly TimeSpan Fastest = TimeSpan.FromMilliseconds(25);

    private Vector2 lastPoint = InputSystem.Nowhere;
    private TimeSpan lastRelease;
    private bool isEcho;

    /// <summary>Whether this press or release belongs to a duplicate click and must be ignored.</summary>
    public bool Hears(bool isPress, Vector2 point, TimeSpan at)
    {
        if (isPress) isEcho = point == lastPoint && at - lastRelease < Fastest;
        else if (!isEcho) (lastPoint, lastRelease) = (point, at);
        return isEcho;
    }
}
