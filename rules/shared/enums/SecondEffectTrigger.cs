namespace Brassfold.Cinderlot.Model;

/// <summary>Defines on which targets the second effect of a skill is used, depending on the hits of the main effect.</summary>
public enum SecondEffectTrigger
{
    Hitted = 0,
    Always = 1,
    MinimumOne = 2,
}
