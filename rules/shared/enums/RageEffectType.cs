namespace Brassfold.Cinderlot.Model;

/// <summary>What a step of a battle's enrage does.</summary>
public enum RageEffectType
{
    HealReduction = 0,
}
