namespace Cinderlot.Engine.Animation;

/// <summary>A point of a curve. A tangent is a slope; a weight says over what share of the way to the neighbour it pulls.</summary>
public readonly record struct CurveKey(
    float Time, float Value, float InTangent = 0, float OutTangent = 0, float InWeight = 1 / 3f, float OutWeight = 1 / 3f);

/// <summary>A smooth line through keys, which holds its end values outside them.</summary>
public sealed class Curve(params IEnumerable<CurveKey> keys)
{
    private readonly CurveKey[] keys = [.. keys.OrderBy(key => key.Time)];

    public float LastKeyTime => keys.Length == 0 ? 0 : keys[^1].Time;

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time is float.NaN || time >= keys[^1].Time) return keys[^1].Value;

        int next = 1;
        while (keys[next].Time <= time) next++;
        CurveKey from = keys[next - 1];
        CurveKey to = keys[next];
        float span = to.Time - from.Time;
        float t = Solve((time - from.Time) / span, from.OutWeight, 1 - to.InWeight);
        return Bezier(
            t, from.Value, from.Value + from.OutTangent * from.OutWeight * span, to.Value - to.InTangent * to.InWeight * span, to.Value);
    }

    private static float Bezier(float t, float a, float b, float c, float d) =>
        (1 - t) * (1 - t) * ((1 - t) * a + 3 * t * b) + t * t * (3 * (1 - t) * c + t * d);

    /// <summary>Weights bend time too: finds, by halving, where the stretch reaches this share of it.</summary>
    private static float Solve(float share, float firstHandle, float secondHandle)
    {
        float low = 0, high = 1;
        for (int i = 0; i < 22; i++)
        {
            float middle = (low + high) / 2;
            if (Bezier(middle, 0, firstHandle, secondHandle, 1) < share) low = middle;
            else high = middle;
        }

        return (low + high) / 2;
    }
}
