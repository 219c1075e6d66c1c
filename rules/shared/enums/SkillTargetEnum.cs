namespace Brassfold.Cinderlot.Model;

/// <summary>The side that a skill effect targets.</summary>
public enum SkillTargetEnum
{
    Enemy = 0,
    Ally = 1,
    Self = 2,
}
