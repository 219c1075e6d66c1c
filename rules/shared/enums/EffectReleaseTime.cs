namespace Brassfold.Cinderlot.Model;

/// <summary>The moment in the turn of the affected creature at which a lasting effect acts.</summary>
public enum EffectReleaseTime
{
    None = 0,
    StepStart = 1,
    StepEnd = 2,
}
