namespace Brassfold.Cinderlot.Model;

/// <summary>The side at which a skill effect is aimed.</summary>
public enum SkillTargetEnum
{
    Enemy = 0,
    Ally = 1,
    Self = 2,
}
