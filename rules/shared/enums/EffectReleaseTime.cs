namespace Brassfold.Cinderlot.Model;

/// <summary>The moment of its holder's turn at which a lasting effect acts.</summary>
public enum EffectReleaseTime
{
    None = 0,
    StepStart = 1,
    StepEnd = 2,
}
