namespace Brassfold.Cinderlot.Model;

/// <summary>The effect of an enrage step.</summary>
public enum RageEffectType
{
    HealReduction = 0,
}
