using System.Numerics;

namespace Cinderlot.Engine.Animation;

/// <summary>How a value travels from one key to the next.</summary>
internal enum Ease
{
    Linear,
    In,
    Out,
    InOut,

    /// <summary>Not at all: it jumps there, as from picture to picture of a strip.</summary>
    Hold,
}

/// <summary>One state of an animator: values over time and calls at moments.</summary>
/// <param name="SpeedParameter">The animator's number by which the clip's time is multiplied.</param>
internal sealed record AnimationClip(string Name, float Length, bool Loop, string? SpeedParameter, Track[] Tracks, ClipCall[] Calls)
{
    /// <summary>How often a second its values change; 0 is every frame. What covers the screen is that much cheaper to paint.</summary>
    public float Rate { get; init; }

    /// <summary>Whether the values change from one moment to the next. The end is always shown.</summary>
    public bool Steps(float from, float to) =>
        Rate <= 0 || from < 0 || to >= Length || MathF.Floor(from * Rate) != MathF.Floor(to * Rate);
}

/// <summary>A method of the target's components that is called when the clip passes a moment.</summary>
internal sealed record ClipCall(float Time, string? Target, string Method);

/// <summary>A way from one state, or from any, to another. Without a flag it is taken when the clip ends.</summary>
internal sealed record Transition(string? From, string To, string? Flag, bool FlagValue);

/// <summary>The values of one member of the named object, or of the animator's own.</summary>
internal sealed record Track(string? Target, Slot Slot, (float Time, object? Value)[] Keys, Ease Ease)
{
    /// <summary>Numbers, vectors and colours glide; any other value changes at its key.</summary>
    public bool Glides => Keys[0].Value is float or Vector2 or Vector3 or Color;

    /// <summary>The last key at or before this time; -1 before the first.</summary>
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
