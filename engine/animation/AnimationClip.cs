using System.Numerics;

namespace Cinderlot.Engine.Animation;

/// <summary>How an animated value changes between two keyframes.</summary>
internal enum Ease
{
    Linear,
    In,
    Out,
    InOut,

    /// <summary>
    /// The value does not change until the next keyframe, where it jumps, for example to the next image of a sprite strip.
    /// </summary>
    Hold,
}

/// <summary>A state of an animator. It changes values over time and calls methods at given times.</summary>
/// <param name="SpeedParameter">
/// The name of the animator's numeric parameter that multiplies the speed of the clip. If null, the clip plays at normal speed.
/// </param>
internal sealed record AnimationClip(string Name, float Length, bool Loop, string? SpeedParameter, Track[] Tracks, ClipCall[] Calls)
{
    /// <summary>
    /// How many times per second the values change, or 0 for every frame. A low rate makes animations that cover the whole screen cheaper.
    /// </summary>
    public float Rate { get; init; }

    /// <summary>
    /// Whether the animated values must be updated between two points in time, according to <see cref="Rate"/>. They are always
    /// updated at the start and at the end of the clip.
    /// </summary>
    public bool Steps(float from, float to) =>
        Rate <= 0 || from < 0 || to >= Length || MathF.Floor(from * Rate) != MathF.Floor(to * Rate);
}

/// <summary>Calls a method of the target's components when the clip reaches a given time.</summary>
internal sealed record ClipCall(float Time, string? Target, string Method);

/// <summary>
/// A change of an animator from one state, or from any state if From is null, to another. It happens when the flag has the given value or,
/// without a flag, when the clip ends.
/// </summary>
internal sealed record Transition(string? From, string To, string? Flag, bool FlagValue);

/// <summary>
/// The values that a clip gives to one member over time. The target is the name of the object with this member, or null for the animator's
/// own object.
/// </summary>
internal sealed record Track(string? Target, Slot Slot, (float Time, object? Value)[] Keys, Ease Ease)
{
    /// <summary>
    /// Whether the value can change gradually, as with floats, vectors and colours. All other values change only at their keys.
    /// </summary>
    public bool Glides => Keys[0].Value is float or Vector2 or Vector3 or Color;

    /// <summary>Returns the index of the last key at or before this time, or -1 before the first key.</summary>
    public int KeyAt(float time)
    {
        int index = -1;
        while (index + 1 < Keys.Length && Keys[index + 1].Time <= time) index++;
        return index;
    }

    public object? ValueAt(float time)
    {
        int index = KeyAt(time);
        if (index < 0 || index == Keys.Length - 1 || !Glides) return Keys[Math.Max(0, index)].Value;

        float t = Eased((time - Keys[index].Time) / (Keys[index + 1].Time - Keys[index].Time));
        return (Keys[index].Value, Keys[index + 1].Value) switch
        {
            (float from, float to) => float.Lerp(from, to, t),
            (Vector2 from, Vector2 to) => Vector2.Lerp(from, to, t),
            (Vector3 from, Vector3 to) => Vector3.Lerp(from, to, t),
            (Color from, Color to) => Color.Lerp(from, to, t),
            var (from, _) => from,
        };
    }

    private float Eased(float t) => Ease switch
    {
        Ease.In => t * t * t,
        Ease.Out => 1 - MathF.Pow(1 - t, 3),
        Ease.InOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.Hold => 0,
        _ => t,
    };
}
