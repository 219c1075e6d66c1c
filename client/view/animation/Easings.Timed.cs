/*
 * Adapts easing curves to callers that have a time, a start value and a duration instead of a
 * progress. The named variants go through Timed, which turns the time into a progress, applies a
 * curve and scales the result; Linear and FeedbackEaseOut calculate their values directly. The
 * curves come from the other part of this class or from the private helpers at the end, and Out,
 * InOut and OutIn derive further shapes from an ease-in curve. No state is kept, and the time is
 * not clamped to the duration.
 */
using System.Numerics;
using static System.MathF;

namespace Brassfold.Common.View;

// Each method returns the value at time t of an animation that starts at b and changes by c within the duration d.
public static partial class Easings
{
    /// <summary>
    /// In Swing, this value makes the curve fall to about -0.1 near p = 0.42, so the animation
    /// first moves back by a tenth of the change.
    /// </summary>
    private const float Overshoot = 1.70158f;

    /// <summary>
    /// Moves at constant speed from <paramref name="b"/> to the end value <paramref name="c"/>. In all other methods of this class,
    /// <paramref name="c"/> is the change instead.
    /// </summary>
    public static T Linear<T>(T t, T b, T c, T d) where T : INumber<T> => b + (c - b) * t / d;

    public static T QuadEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuadraticEaseIn, t, b, c, d);
    public static T QuadEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuadraticEaseOut, t, b, c, d);
    public static T QuadEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuadraticEaseInOut, t, b, c, d);
    public static T QuadEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(QuadraticEaseIn, p), t, b, c, d);

    /// <summary>
    /// The curve argument is the overload with one parameter from the other part of this class,
    /// since only that one fits Func&lt;float, float&gt;. The method does not call itself.
    /// </summary>
    public static T CubicEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(CubicEaseIn, t, b, c, d);
    public static T CubicEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(CubicEaseOut, t, b, c, d);
    public static T CubicEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(CubicEaseInOut, t, b, c, d);
    public static T CubicEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(CubicEaseIn, p), t, b, c, d);

    public static T QuartEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuarticEaseIn, t, b, c, d);
    public static T QuartEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuarticEaseOut, t, b, c, d);
    public static T QuartEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuarticEaseInOut, t, b, c, d);
    public static T QuartEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(QuarticEaseIn, p), t, b, c, d);

    public static T QuintEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuinticEaseIn, t, b, c, d);
    public static T QuintEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuinticEaseOut, t, b, c, d);
    public static T QuintEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(QuinticEaseInOut, t, b, c, d);
    public static T QuintEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(QuinticEaseIn, p), t, b, c, d);

    public static T SineEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(SineEaseIn, t, b, c, d);
    public static T SineEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(SineEaseOut, t, b, c, d);

    // Despite its name, this method deliberately uses the curve of SineEaseOutIn.
    public static T SineEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => SineEaseOutIn(t, b, c, d);
    public static T SineEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(SineEaseIn, p), t, b, c, d);

    public static T CircEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(CircularEaseIn, t, b, c, d);
    public static T CircEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(CircularEaseOut, t, b, c, d);
    public static T CircEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(CircularEaseInOut, t, b, c, d);
    public static T CircEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(CircularEaseIn, p), t, b, c, d);

    public static T ExpoEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(ExponentialEaseIn, t, b, c, d);
    public static T ExpoEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(ExponentialEaseOut, t, b, c, d);
    public static T ExpoEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(ExponentialEaseInOut, t, b, c, d);
    public static T ExpoEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(ExponentialEaseIn, p), t, b, c, d);

    /// <summary>
    /// The elastic, back and bounce variants use the private curves below, not the public curves of
    /// the same name that take a progress. The results differ: at half time, Swing gives about
    /// -0.09, whereas BackEaseIn(0.5f) gives -0.375.
    /// </summary>
    public static T ElasticEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(Spring, t, b, c, d);
    public static T ElasticEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => Out(Spring, p), t, b, c, d);
    public static T ElasticEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => InOut(SlowSpring, p), t, b, c, d);
    public static T ElasticEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(Spring, p), t, b, c, d);

    public static T BackEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(Swing, t, b, c, d);
    public static T BackEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => Out(Swing, p), t, b, c, d);
    public static T BackEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => InOut(WideSwing, p), t, b, c, d);
    public static T BackEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(Swing, p), t, b, c, d);

    public static T BounceEaseIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(Bounces, t, b, c, d);
    public static T BounceEaseOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => Out(Bounces, p), t, b, c, d);
    public static T BounceEaseInOut<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => InOut(Bounces, p), t, b, c, d);
    public static T BounceEaseOutIn<T>(T t, T b, T c, T d) where T : INumber<T> => Timed(p => OutIn(Bounces, p), t, b, c, d);

    /// <summary>
    /// Moves linearly until the value is <paramref name="fs"/> away from the end value. Then the value oscillates around the end value with
    /// decreasing amplitude. The larger <paramref name="tl"/> is, the slower it oscillates.
    /// </summary>
    public static T FeedbackEaseOut<T>(T t, T b, T c, T d, T tl, int fs) where T : INumber<T>
    {
        // Stops fs short of the end value, which is where the oscillation begins. With b = 0, c =
        // 100 and fs = 10, both formulas give 90 at t = d, so the value does not jump.
        // CreateChecked throws if T cannot represent fs.
        if (t < d) return b + (c - T.CreateChecked(fs)) * t / d;

        // Time since the end of the linear part, in units of tl, so tl must not be 0.
        float late = 1.2f * float.CreateSaturating((t - d) / tl);
        // The cosine makes the value swing, and the growing divisor damps it. In the example
        // above, the value first passes 100 and peaks near 101.6, when 3 * late is about pi.
        return b + c - T.CreateSaturating(2 * Cos(3 * late) / (10 * late + 2) * fs);
    }

    /// <summary>
    /// With b = 10, c = 20 and half the duration over, QuadEaseIn has the progress 0.5, the curve
    /// gives 0.25, and the result is 15. A curve may leave the range from 0 to 1, and the result
    /// then leaves the range from b to b + c.
    /// </summary>
    private static T Timed<T>(Func<float, float> curve, T t, T b, T c, T d) where T : INumber<T> =>
        b + c * T.CreateSaturating(curve(float.CreateSaturating(t / d)));

    /// <summary>
    /// Plays the ease-out form in the first half and the ease-in form in the second, each at half
    /// size. For the quadratic curve, 0.25 gives 0.375 and 0.75 gives 0.625. The halves meet at 0.5
    /// only if easeIn(0) is 0 and easeIn(1) is 1.
    /// </summary>
    private static float OutIn(Func<float, float> easeIn, float p) => p < 0.5f ? Out(easeIn, 2 * p) / 2 : (1 + easeIn(2 * p - 1)) / 2;

    private static float Spring(float p) => Spring(p, period: 0.3f);

    /// <summary>
    /// InOut runs the curve at double speed, so this longer period takes up only 0.225 of the whole
    /// progress.
    /// </summary>
    private static float SlowSpring(float p) => Spring(p, period: 0.45f);

    /// <summary>
    /// The power alone would leave a small remainder at the start, hence the special case for 0. At
    /// p = 1, both factors are 1, so the curve ends exactly there.
    /// </summary>
    private static float Spring(float p, float period) => p == 0 ? 0 : Pow(2, 10 * (p - 1)) * Cos((p - 1) * Tau / period);

    private static float Swing(float p) => Swing(p, Overshoot);

    /// <summary>
    /// InOut halves the curve. The larger overshoot doubles the dip to about -0.2, so about -0.1
    /// remains after halving.
    /// </summary>
    private static float WideSwing(float p) => Swing(p, Overshoot * 1.525f);

    private static float Swing(float p, float overshoot) => p * p * ((overshoot + 1) * p - overshoot);

    /// <summary>
    /// An ease-in curve of four parabolic arcs that grow towards the end. Time runs backwards, from
    /// 2.75 at p = 0 to 0 at p = 1, where the value is 1.
    /// </summary>
    private static float Bounces(float p)
    {
        float time = 2.75f * (1 - p);
        (float middle, float height) = time switch
        {
            < 1 => (0, 1),
            < 2 => (1.5f, 1 / 4f),
            < 2.5f => (2.25f, 1 / 16f),
            _ => (2.625f, 1 / 64f),
        };
        // Each height is the square of half the arc's width, so neighbouring arcs meet at 0. For p
        // = 0.5, time is 1.375 and the result is 0.25 - 0.015625, about 0.234. Change a middle, a
        // height and the limits only together.
        return height - (time - middle) * (time - middle);
    }
}
