namespace Brassfold.Cinderlot.Model;

/// <summary>When, and on whom, the second effect of a skill is tried.</summary>
public enum SecondEffectTrigger
{
    Hitted = 0,
    Always = 1,
    MinimumOne = 2,
}
