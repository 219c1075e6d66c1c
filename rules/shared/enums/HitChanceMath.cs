namespace Brassfold.Cinderlot.Model;

/// <summary>The formula for the hit chance of a skill effect.</summary>
public enum HitChanceMath
{
    None = 0,
    Hit_and_dodge = 1,
}
