/*
 * Calculates easing curves as pure functions of the progress, which callers use directly or select
 * by a Functions value through Interpolate. For each family except bounce, only the ease-in
 * formula is written out, and Out and InOut derive the other two forms from it. Bounce starts from
 * its ease-out formula instead. The other part of this class builds its timed variants on these
 * curves and helpers.
 */
using static System.MathF;

namespace Brassfold.Common.View;

/// <summary>
/// Curves that convert the progress of an animation, from 0 to 1, to its eased progress. They do not clamp their argument.
/// </summary>
public static partial class Easings
{
    private const float HalfPi = PI / 2;

    /// <summary>
    /// Interpolate uses the numeric value of a Functions member as the index, so both lists must
    /// keep the same order. CubicEaseIn, for example, is 4 in both. Insert a new curve at the same
    /// place in each.
    /// </summary>
    private static readonly Func<float, float>[] ById =
    [
        Linear,
        QuadraticEaseIn, QuadraticEaseOut, QuadraticEaseInOut, CubicEaseIn, CubicEaseOut, CubicEaseInOut,
        QuarticEaseIn, QuarticEaseOut, QuarticEaseInOut, QuinticEaseIn, QuinticEaseOut, QuinticEaseInOut,
        SineEaseIn, SineEaseOut, SineEaseInOut, CircularEaseIn, CircularEaseOut, CircularEaseInOut,
        ExponentialEaseIn, ExponentialEaseOut, ExponentialEaseInOut, ElasticEaseIn, ElasticEaseOut, ElasticEaseInOut,
        BackEaseIn, BackEaseOut, BackEaseInOut, BounceEaseIn, BounceEaseOut, BounceEaseInOut,
    ];

    public enum Functions
    {
        Linear,
        QuadraticEaseIn, QuadraticEaseOut, QuadraticEaseInOut, CubicEaseIn, CubicEaseOut, CubicEaseInOut,
        QuarticEaseIn, QuarticEaseOut, QuarticEaseInOut, QuinticEaseIn, QuinticEaseOut, QuinticEaseInOut,
        SineEaseIn, SineEaseOut, SineEaseInOut, CircularEaseIn, CircularEaseOut, CircularEaseInOut,
        ExponentialEaseIn, ExponentialEaseOut, ExponentialEaseInOut, ElasticEaseIn, ElasticEaseOut, ElasticEaseInOut,
        BackEaseIn, BackEaseOut, BackEaseInOut, BounceEaseIn, BounceEaseOut, BounceEaseInOut,
    }

    /// <summary>
    /// A value that is not a member of the enum returns the progress unchanged, like Linear,
    /// instead of exceeding the array.
    /// </summary>
    public static float Interpolate(float p, Functions function) => Enum.IsDefined(function) ? ById[(int)function](p) : p;

    public static float Linear(float p) => p;

    public static float QuadraticEaseIn(float p) => p * p;
    public static float QuadraticEaseOut(float p) => Out(QuadraticEaseIn, p);
    public static float QuadraticEaseInOut(float p) => InOut(QuadraticEaseIn, p);

    public static float CubicEaseIn(float p) => p * p * p;
    public static float CubicEaseOut(float p) => Out(CubicEaseIn, p);
    public static float CubicEaseInOut(float p) => InOut(CubicEaseIn, p);

    public static float QuarticEaseIn(float p) => p * p * p * p;
    public static float QuarticEaseOut(float p) => Out(QuarticEaseIn, p);
    public static float QuarticEaseInOut(float p) => InOut(QuarticEaseIn, p);

    public static float QuinticEaseIn(float p) => p * p * p * p * p;
    public static float QuinticEaseOut(float p) => Out(QuinticEaseIn, p);
    public static float QuinticEaseInOut(float p) => InOut(QuinticEaseIn, p);

    public static float SineEaseIn(float p) => 1 - Cos(p * HalfPi);
    public static float SineEaseOut(float p) => Out(SineEaseIn, p);
    public static float SineEaseInOut(float p) => InOut(SineEaseIn, p);

    /// <summary>
    /// Beyond 1 the root has a negative argument and the result is NaN, so the progress must not
    /// exceed 1.
    /// </summary>
    public static float CircularEaseIn(float p) => 1 - Sqrt(1 - p * p);
    public static float CircularEaseOut(float p) => Out(CircularEaseIn, p);
    public static float CircularEaseInOut(float p) => InOut(CircularEaseIn, p);

    /// <summary>
    /// Without the special case, the curve would start at 2 to the power of -10, about 0.001,
    /// instead of 0.
    /// </summary>
    public static float ExponentialEaseIn(float p) => p == 0 ? 0 : Pow(2, 10 * (p - 1));
    public static float ExponentialEaseOut(float p) => Out(ExponentialEaseIn, p);
    public static float ExponentialEaseInOut(float p) => InOut(ExponentialEaseIn, p);

    public static float ElasticEaseIn(float p) => Sin(13 * HalfPi * p) * Pow(2, 10 * (p - 1));
    public static float ElasticEaseOut(float p) => Out(ElasticEaseIn, p);
    public static float ElasticEaseInOut(float p) => InOut(ElasticEaseIn, p);

    /// <summary>
    /// Dips below 0 before it rises: 0.5 gives 0.125 - 0.5 = -0.375.
    /// </summary>
    public static float BackEaseIn(float p) => p * p * p - p * Sin(p * PI);
    public static float BackEaseOut(float p) => Out(BackEaseIn, p);
    public static float BackEaseInOut(float p) => InOut(BackEaseIn, p);

    /// <summary>
    /// Out mirrors a curve in both directions, so it also turns an ease-out curve into the ease-in
    /// curve.
    /// </summary>
    public static float BounceEaseIn(float p) => Out(BounceEaseOut, p);
    public static float BounceEaseInOut(float p) => InOut(BounceEaseIn, p);

    /// <summary>
    /// Four parabolas that meet at the value 1 at 4/11, 8/11 and 0.9. Between these points the
    /// value falls to about 0.7, 0.91 and 0.973, so each bounce is smaller. Changing one
    /// coefficient would make the curve jump at a limit.
    /// </summary>
    public static float BounceEaseOut(float p) => p switch
    {
        < 4 / 11f => 121 * p * p / 16,
        < 8 / 11f => 9.075f * p * p - 9.9f * p + 3.4f,
        < 0.9f => 12.066482f * p * p - 19.635458f * p + 8.898061f,
        _ => 10.8f * p * p - 20.52f * p + 10.72f,
    };

    /// <summary>Converts an ease-in curve to the matching ease-out curve.</summary>
    private static float Out(Func<float, float> easeIn, float p) => 1 - easeIn(1 - p);

    /// <summary>
    /// Plays the curve at half size, then its mirror image. For the quadratic curve, 0.25 gives
    /// 0.125 and 0.75 gives 0.875. Both halves meet at 0.5 because easeIn(1) is 1.
    /// </summary>
    private static float InOut(Func<float, float> easeIn, float p) => p < 0.5f ? easeIn(2 * p) / 2 : 1 - easeIn(2 - 2 * p) / 2;
}
