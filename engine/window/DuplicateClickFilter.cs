using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine;

/// <summary>
/// Ignores duplicate clicks. Some window managers turn a very short click, such as one from remote control software, into two clicks.
/// Players cannot click that fast.
/// </summary>
internal sealed class DuplicateClickFilter
{
    private static readonly TimeSpan MinInterval = TimeSpan.FromMilliseconds(25);

    private Vector2 lastPoint = InputSystem.Nowhere;
    private TimeSpan lastRelease;
    private bool isDuplicate;

    /// <summary>Whether this press or release belongs to a duplicate click and must be ignored.</summary>
    public bool IsDuplicate(bool isPress, Vector2 point, TimeSpan at)
    {
        if (isPress) isDuplicate = point == lastPoint && at - lastRelease < MinInterval;
        else if (!isDuplicate) (lastPoint, lastRelease) = (point, at);
        return isDuplicate;
    }
}
