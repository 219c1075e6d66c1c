namespace Cinderlot.Engine.Animation;

/// <summary>A colour at a position of a gradient.</summary>
public readonly record struct ColorKey(float Time, Color Color);

/// <summary>A gradient of colours between the positions 0 and 1.</summary>
public sealed class Gradient(params IEnumerable<ColorKey> keys)
{
    private readonly ColorKey[] keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<ColorKey> ColorKeys => keys;

    public Color Evaluate(float time)
    {
        if (keys.Length == 0) return Color.White;
        if (time <= keys[0].Time) return keys[0].Color;
        for (int i = 1; i < keys.Length; i++)
        {
            ColorKey from = keys[i - 1];
            ColorKey to = keys[i];
            if (time < to.Time) return Color.Lerp(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
        }

        return keys[^1].Color;
    }
}

/// <summary>A range of numbers, from which effects choose a random one.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public float Draw(Random random) => float.Lerp(Min, Max, random.NextSingle());
}
