namespace Brassfold.Cinderlot.Model;

/// <summary>The formula for the hit chance of a skill effect. With None, accuracy and evasion have no influence.</summary>
public enum HitChanceMath
{
    None = 0,
    Hit_and_dodge = 1,
}
