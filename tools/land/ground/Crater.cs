using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>A crater with a flat floor, a steep wall that casts a shadow, and a low rim.</summary>
internal sealed record Crater(float X, float Y, float Radius, Rgb Floor, Rgb Bank)
{
    private const float Reach = 1.7f;

    /// <summary>Adds the crater to a column of the ground, which begins at the given row of the map.</summary>
    public void Press(float x, float first, Span<float> heights, Span<Rgb> colours)
    {
        float dx = x - X;
        float reach = Radius * Reach;
        if (MathF.Abs(dx) > reach) return;

        float half = MathF.Sqrt(reach * reach - dx * dx) * Camera.SinP;
        int last = Math.Min(heights.Length - 1, (int)(Y + half - first));
        for (int y = Math.Max(0, (int)(Y - half - first)); y <= last; y++)
        {
            float dy = (first + y - Y) / Camera.SinP;
            float far = MathF.Sqrt(dx * dx + dy * dy) / (Radius * Outline(dx, dy));
            float wall = Step(.60f, 1f, far);
            float bank = Sat((Reach - .1f - far) * 1.6f);
            heights[y] += Radius * (far < 1 ? Lerp(-.52f, .09f, wall) : .09f * bank * bank);
            colours[y] = far < 1
                ? Colour.Mix(colours[y], Floor, (1 - wall) * .75f)
                : Colour.Mix(colours[y], Bank, bank * bank * .55f);
        }
    }

    /// <summary>
    /// Returns the radius in a direction, relative to the average radius. It varies, because a perfectly round crater would look like a
    /// ball.
    /// </summary>
    private float Outline(float dx, float dy)
    {
        float angle = MathF.Atan2(dy, dx);
        float turn = X + Y;
        return 1 + MathF.Cos(angle * 2 + turn) * .07f + MathF.Cos(angle * 3 + turn * 1.7f) * .05f
            + MathF.Cos(angle * 7 + turn * 2.3f) * .025f;
    }
}
