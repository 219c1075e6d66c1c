namespace Brassfold.Cinderlot.Model;

/// <summary>The creatures that a skill effect can target: enemies, allies or only the creature itself.</summary>
public enum SkillTargetEnum
{
    Enemy = 0,
    Ally = 1,
    Self = 2,
}
