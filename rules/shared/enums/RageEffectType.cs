namespace Brassfold.Cinderlot.Model;

/// <summary>The effect of an enrage step. The only one is a reduction of all healing.</summary>
public enum RageEffectType
{
    HealReduction = 0,
}
