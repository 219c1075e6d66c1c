namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Which of the two effects of a skill is meant.</summary>
public enum SkillEffectEnum
{
    Main = 0,
    Secondary = 1,
}
