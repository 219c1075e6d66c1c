namespace Cinderlot.Engine.Platform;

/// <summary>Determines the frame rate of a window, which is low if there has been no activity for a second.</summary>
public sealed class IdleMonitor(Stage stage)
{
    private const double SecondsUntilIdle = 1;

    private static readonly TimeSpan ActiveFrameLength = TimeSpan.FromSeconds(1 / 60.0);

    // An idle window needs frames only for slow animations, timers and the connection.
    private static readonly TimeSpan IdleFrameLength = TimeSpan.FromSeconds(1 / 15.0);

    private double lastActivity;
    private long shownRevision;
    private bool hasMoved;

    public bool IsIdle => stage.Clock.Real - lastActivity > SecondsUntilIdle;

    /// <summary>
    /// Whether an animation is running that would stutter after a late frame. Slow animations, such as smoke, do not count.
    /// </summary>
    public bool IsMoving { get; private set; }

    public TimeSpan FrameLength => IsIdle ? IdleFrameLength : ActiveFrameLength;

    public void ReportActivity() => lastActivity = stage.Clock.Real;

    /// <summary>
    /// Keeps the full frame rate while an animation is running. The window of a game calls this method after every frame while it is
    /// visible.
    /// </summary>
    /// <param name="hasChanged">Whether the picture differs from the last one.</param>
    public void OnFrameShown(bool hasChanged)
    {
        bool hadMoved = hasMoved;
        hasMoved = hasChanged && stage.SmoothRevision > shownRevision;
        shownRevision = stage.Revision;

        // An animation changes the picture in at least two frames in a row. A single change, such as the next second of a clock,
        // does not count.
        IsMoving = hasMoved && hadMoved;
        if (IsMoving) ReportActivity();
    }
}
