using System.Numerics;

namespace Cinderlot.Engine;

/// <summary>Random numbers for visual effects. Game rules need reproducible random numbers and must not use this class.</summary>
public static class Chance
{
    public static float Value => Random.Shared.NextSingle();

    public static float Range(float min, float max) => float.Lerp(min, max, Value);

    /// <summary>Returns a whole number from min to max - 1.</summary>
    public static int Range(int min, int max) => max > min ? Random.Shared.Next(min, max) : min;

    public static Vector2 InsideUnitCircle()
    {
        (float sin, float cos) = MathF.SinCos(Value * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }
}

/// <summary>Smooth random patterns (gradient noise) in two dimensions.</summary>
public static class Noise
{
    /// <summary>Returns a value from 0 to 1. It is always the same for the same point.</summary>
    public static float Perlin(double x, double y)
    {
        int column = (int)Math.Floor(x);
        int row = (int)Math.Floor(y);
        float dx = (float)(x - column);
        float dy = (float)(y - row);
        float below = float.Lerp(Slope(column, row, dx, dy), Slope(column + 1, row, dx - 1, dy), Fade(dx));
        float above = float.Lerp(Slope(column, row + 1, dx, dy - 1), Slope(column + 1, row + 1, dx - 1, dy - 1), Fade(dx));
        return Math.Clamp(0.5f + float.Lerp(below, above, Fade(dy)) / MathF.Sqrt(2), 0, 1);
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Slope(int column, int row, float dx, float dy)
    {
        uint hash = unchecked((uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77);
        hash = unchecked((hash ^ (hash >> 15)) * 0x2C1B3C6D);
        (float sin, float cos) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
        return cos * dx + sin * dy;
    }
}
