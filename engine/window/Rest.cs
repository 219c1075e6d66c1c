namespace Cinderlot.Engine.Platform;

/// <summary>The frame rate of a window: low, once the stage has stood still for a while.</summary>
public sealed class Rest(Stage stage)
{
    private const double SecondsUntilRest = 1;

    private static readonly TimeSpan LivelyFrame = TimeSpan.FromSeconds(1 / 60.0);

    // A picture that has stood still for a while needs frames only for smoke, timers and the connection.
    private static readonly TimeSpan RestingFrame = TimeSpan.FromSeconds(1 / 15.0);

    private double lastActivity;
    private long shownRevision;
    private bool hasMoved;

    public bool HasBegun => stage.Clock.Real - lastActivity > SecondsUntilRest;

    /// <summary>Whether something moves that a late frame would halt. What changes in steps, as smoke does, is no such thing.</summary>
    public bool IsMoving { get; private set; }

    public TimeSpan FrameLength => HasBegun ? RestingFrame : LivelyFrame;

    public void Disturb() => lastActivity = stage.Clock.Real;

    /// <summary>Hears of every frame. A game is watched, too, so what moves in it by itself puts off its rest.</summary>
    /// <param name="hasChanged">Whether its picture is another than the last one.</param>
    public void Follow(bool hasChanged)
    {
        bool hadMoved = hasMoved;
        hasMoved = hasChanged && stage.SmoothRevision > shownRevision;
        shownRevision = stage.Revision;

        // A clock that goes on by a second does not move yet, nor does a window that was made unseen: that takes two frames in a row.
        IsMoving = hasMoved && hadMoved;
        if (IsMoving) Disturb();
    }
}
