using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Animation;

/// <summary>
/// A small figure that walks along a closed path and pauses at some points. Its sprite contains the images of one stride side by side, all
/// facing right, and then an image of the standing figure. A mask shows one of them at a time.
/// </summary>
public sealed class Walker : Behaviour, IAnimated
{
    /// <summary>
    /// The distance that the figure walks with each image, in units of the UI, and the number of images per second. An idle window shows
    /// only 15 frames per second, which is enough for all of these images.
    /// </summary>
    private const float Step = 4.4f, StepsPerSecond = 8;

    private const int Standing = 8;

    private int goal;
    private int picture;
    private float rest;
    private float sinceStep;

    /// <summary>
    /// The points of the path. Z contains the length of the pause there in seconds. From the last point, the figure walks to the first.
    /// </summary>
    public List<Vector3> Way { get; set; } = [];

    public Transform Body { get; set; } = null!;
    public RectTransform Pictures { get; set; } = null!;

    void IAnimated.Animate(FrameClock clock)
    {
        if (!Canvas.Shows(Transform)) return;

        sinceStep += clock.Delta;
        if (sinceStep * StepsPerSecond < 1) return;

        rest -= sinceStep;
        sinceStep = 0;
        if (rest > 0) return;

        // The movement does not count as a smooth animation, because the figure does not need the full frame rate.
        long smoothBefore = Stage.SmoothRevision;
        Walk();
        Stage.SmoothRevision = smoothBefore;
    }

    protected override void OnStarted() => Arrive();

    private void Walk()
    {
        Vector2 left = Way[goal].XY() - Transform.Shift;
        if (left.Length() <= Step)
        {
            Arrive();
            return;
        }

        Transform.Shift += Vector2.Normalize(left) * Step;
        Body.LocalScale = new(left.X < 0 ? -1 : 1, 1, 1);
        Show((picture + 1) % Standing);
    }

    private void Arrive()
    {
        Transform.Shift = Way[goal].XY();
        rest = Way[goal].Z;
        goal = (goal + 1) % Way.Count;
        if (rest > 0) Show(Standing);
    }

    private void Show(int next)
    {
        picture = next;
        Pictures.Shift = new(-picture * Pictures.Rect.Width / (Standing + 1), 0);
    }
}
