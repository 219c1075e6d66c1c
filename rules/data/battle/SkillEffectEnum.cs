namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The two effects that a skill can have. The secondary effect is optional.</summary>
public enum SkillEffectEnum
{
    Main = 0,
    Secondary = 1,
}
