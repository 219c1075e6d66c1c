namespace Brassfold.Cinderlot.Model;

/// <summary>
/// The moment in the turn of the affected creature at which a lasting effect damages or heals it, and at which the turn counts for the
/// duration of the effect.
/// </summary>
public enum EffectReleaseTime
{
    None = 0,
    StepStart = 1,
    StepEnd = 2,
}
