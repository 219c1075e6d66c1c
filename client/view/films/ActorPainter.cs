using Brassfold.Cinderlot.Model.Films;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>Draws the actors of a film in the game's cinema. An actor is a figure or an icon.</summary>
internal sealed class ActorPainter(ResourceStore resources)
{
    private static readonly SKColor Contour = SKColor.Parse("150D0C");
    private static readonly SKColor DarkBone = SKColor.Parse("3A3026");
    private static readonly SKColor LightBone = SKColor.Parse("FFFBF0");

    private readonly Dictionary<string, Figure> figures = [];
    private readonly Dictionary<string, SKPath> shapes = [];

    /// <summary>Loads the actors of a shot. Can run on any thread, but must be complete before the shot is drawn.</summary>
    public void Prepare(Shot shot, float scale)
    {
        foreach (Actor actor in shot.Actors)
        {
            if (actor.Figure != "")
            {
                Figure figure = figures.GetValueOrDefault(actor.Figure) ?? resources.Load<Figure>($"figures/{actor.Figure}")
                    ?? throw new FileNotFoundException($"There is no figure \"{actor.Figure}\"");
                figures[actor.Figure] = figure;

                // Draw the figure once without showing it. This renders its parts, which would take too long while the film is running.
                using var nowhere = new SKPictureRecorder();
                figure.Paint(nowhere.BeginRecording(SKRect.Create(1, 1)), _ => 0, Baked(actor, scale), FilmTone.Filter);
            }
            else if (!shapes.ContainsKey(actor.Icon) && resources.Outline(actor.Icon) is { } shape) shapes[actor.Icon] = shape;
        }
    }

    /// <param name="canvas">A canvas with 1000 x 900 units.</param>
    /// <param name="actor">An actor of a shot that <see cref="Prepare"/> has loaded.</param>
    /// <param name="time">Seconds since the start of the shot.</param>
    /// <param name="scale">The number of pixels per unit.</param>
    public void Paint(SKCanvas canvas, Actor actor, float time, float scale)
    {
        ActorState stance = actor.StateAt(time);
        if (stance.IsHidden) return;

        canvas.Save();
        if (actor.Figure != "") PaintFigure(canvas, actor, stance, time, scale);
        else if (shapes.TryGetValue(actor.Icon, out SKPath? shape)) PaintThing(canvas, shape, actor.Tone, stance);
        canvas.Restore();
    }

    /// <summary>
    /// Returns the scale at which the parts of an actor are rendered. It is rounded up to a multiple of 0.25, so that actors of similar
    /// size share their images.
    /// </summary>
    private static float Baked(Actor actor, float scale) => MathF.Ceiling(actor.Size * scale * 4) / 4;

    private static void PaintShadow(SKCanvas canvas, ActorState stance)
    {
        float radius = 250 * stance.Size;
        using SKPaint brush = Ink.Brush(Ink.Round(
            0, 0, radius, [FilmTone.Black.WithShare(0.7f), FilmTone.Black.WithShare(0.45f), FilmTone.Black.WithShare(0)]));
        canvas.Save();
        canvas.Translate(stance.X, stance.Y - 6);
        canvas.Scale(1, 0.16f);
        canvas.DrawCircle(0, 0, radius, brush);
        canvas.Restore();
    }

    /// <summary>Draws an icon with a dark outline.</summary>
    private static void PaintThing(SKCanvas canvas, SKPath shape, float tone, ActorState stance)
    {
        canvas.Translate(stance.X, stance.Y - stance.Lift);
        canvas.Scale(stance.Size * 500 / 512 * stance.Side, stance.Size * 500 / 512);
        canvas.RotateDegrees(stance.Lean + stance.Spin);
        canvas.Translate(-256, -256);

        using SKPaint contour = Ink.Brush(Contour, 34 / MathF.Max(stance.Size * 2, 0.5f));
        contour.ColorFilter = FilmTone.Filter;
        canvas.DrawPath(shape, contour);
        SKColor face = FilmTone.Mix(DarkBone, LightBone, tone);
        using SKPaint fill =
            Ink.Brush(Ink.Down(0, 512, FilmTone.Mix(face, SKColors.White, 0.2f), FilmTone.Mix(face, SKColors.Black, 0.2f)));
        fill.ColorFilter = FilmTone.Filter;
        canvas.DrawPath(shape, fill);
    }

    private void PaintFigure(SKCanvas canvas, Actor actor, ActorState stance, float time, float scale)
    {
        Figure figure = figures[actor.Figure];
        if (stance.Spin % 360 == 0) PaintShadow(canvas, stance); // a figure that turns over in the air has no shadow

        int direction = figure.FacesLeft ? -1 : 1;
        canvas.Translate(stance.X, stance.Y - stance.Lift);
        canvas.Scale(stance.Size * stance.Side * direction, stance.Size);
        canvas.RotateDegrees(stance.Lean * direction);
        canvas.Translate(0, -500);
        canvas.RotateDegrees(stance.Spin);
        canvas.Translate(-Figure.Feet.X, 500 - Figure.Feet.Y);

        // Idle figures breathe, each at a different moment. Talking figures sway.
        float breath = MathF.Sin(time * 2.6f + actor.X) * 2;
        float speech = MathF.Sin(time * 9) * 1.6f;
        figure.Paint(
            canvas,
            joint => float.Lerp(AngleIn(stance.FormerPose, joint), AngleIn(stance.Pose, joint), stance.PoseShare),
            Baked(actor, scale),
            FilmTone.Filter);

        float AngleIn(string pose, string joint) =>
            figure.Angle(pose, joint) * (pose switch { "idle" => breath, "talk" => speech, _ => 1 });
    }
}
