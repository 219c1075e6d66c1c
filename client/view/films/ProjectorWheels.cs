/*
 * Supplies two kinds of sprites: the spoked wheel at a given angle, and the wound film at a given
 * fill level. Both methods reduce their input to a whole number, which is the index into an array
 * of sprites, and create a sprite only when its entry is still null. The wheel's source picture is
 * decoded once and shared by the sprites of all angles.
 */
using System.Numerics;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>
/// Creates the images of the projector's wheels. Each position is cached, which is much faster than turning the wheels in each frame.
/// </summary>
internal sealed class ProjectorWheels(ResourceStore resources)
{
    private const int Positions = 72;
    private const int MinFilm = 34;
    private const int MaxFilm = 92;
    private const float Turn = 7;

    private static readonly SKColor Gleam = SKColor.Parse("E8B880");

    private readonly Sprite?[] spokes = new Sprite?[Positions];
    private readonly Sprite?[] films = new Sprite?[MaxFilm + 1];
    private SKImage? wheel;

    public Sprite Spokes(float degrees)
    {
        // Each position covers 5 degrees. The remainder keeps the sign of the angle, so -10
        // degrees gives -2, and adding 72 makes that index 70. An angle of 365 degrees gives 73,
        // which wraps to 1.
        int position = (int)MathF.Floor(degrees * Positions / 360) % Positions;
        if (position < 0) position += Positions;
        return spokes[position] ??= Sprite.FromPainter("wheel", new Vector2(240), (canvas, box) =>
        {
            wheel ??= resources.Decode("films/wheel");
            canvas.Save();
            canvas.RotateDegrees(position * 360f / Positions, box.MidX, box.MidY);
            canvas.DrawImage(wheel, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.Restore();
        });
    }

    /// <summary>Returns the image of a reel that contains this fraction of the whole film, from 0 to 1.</summary>
    public Sprite Film(float share)
    {
        // The visible area of the film, not its radius, grows evenly with the fraction. So 0 gives
        // 34, 1 gives 92, and 0.5 gives the root of 4810, rounded to 69. A result above 92 would
        // lie outside the array.
        int radius = (int)MathF.Round(MathF.Sqrt(MinFilm * MinFilm + (MaxFilm * MaxFilm - MinFilm * MinFilm) * share));
        // The sprite has the same size for every radius, with a margin of 3 for the dark rim, so
        // that a fuller reel looks larger.
        return films[radius] ??= Sprite.FromPainter("wound film", new Vector2(2 * (MaxFilm + 3)), (canvas, box) =>
        {
            canvas.Save();
            canvas.Translate(box.MidX, box.MidY);
            // From here on, lengths are in the units of the radius, with the origin at the centre,
            // whatever size the box has.
            canvas.Scale(box.Width / 2 / (MaxFilm + 3));
            canvas.Disc(0, 0, radius + 3, SKColor.Parse("150D0C"));
            using (SKPaint film = Ink.Brush(Ink.Round(0, 0, radius, [SKColor.Parse("A06A40"), SKColor.Parse("5A3722")])))
                canvas.DrawCircle(0, 0, radius, film);

            // Draws the windings as rings inside the film. A radius of 69 gets five, from 40 to
            // 68, and the smallest radius of 34 gets none.
            for (float turn = 40; turn < radius; turn += Turn)
            {
                using SKPaint edge = Ink.Brush(Ink.Down(-turn, turn, Gleam.WithShare(0.5f), Gleam.WithShare(0.05f)), line: 1.4f);
                canvas.DrawCircle(0, 0, turn, edge);
            }

            canvas.Restore();
        });
    }
}
