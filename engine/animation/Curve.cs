namespace Cinderlot.Engine.Animation;

/// <summary>
/// A key of a curve. A tangent is the slope of the curve at the key. A weight is the length of the tangent's handle, as a share of the time
/// to the neighbouring key.
/// </summary>
public readonly record struct CurveKey(
    float Time, float Value, float InTangent = 0, float OutTangent = 0, float InWeight = 1 / 3f, float OutWeight = 1 / 3f);

/// <summary>A curve through keys. Before the first key and after the last one, the value is constant.</summary>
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

    /// <summary>
    /// Finds the parameter of the Bezier curve for a share of the time between two keys by bisection, because weights also distort the
    /// time.
    /// </summary>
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
