namespace Brassfold.Cinderlot.Model;

/// <summary>The condition and the targets for the second effect of a skill.</summary>
public enum SecondEffectTrigger
{
    Hitted = 0,
    Always = 1,
    MinimumOne = 2,
}
