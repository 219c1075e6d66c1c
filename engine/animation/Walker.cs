using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Animation;

/// <summary>
/// Somebody small who goes his way again and again, and rests here and there. His pictures lie side by side behind a mask: he looks to the
/// right in them, and in the last one he stands.
/// </summary>
public sealed class Walker : Behaviour, IAnimated
{
    /// <summary>So far he gets from picture to picture, of which a resting window, too, shows each.</summary>
    private const float Step = 4.4f, StepsPerSecond = 8;

    private const int Standing = 8;

    private int goal;
    private int picture;
    private float rest;
    private float sinceStep;

    /// <summary>Where he goes, each place with the seconds of his rest there. After the last comes the first.</summary>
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

        // He need not keep a resting window awake.
        long smoothBefore = Stage.SmoothRevision;
        GoOn();
        Stage.SmoothRevision = smoothBefore;
    }

    protected override void OnStarted() => Arrive();

    private void GoOn()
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
