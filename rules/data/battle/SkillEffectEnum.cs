namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The two effects of a skill.</summary>
public enum SkillEffectEnum
{
    Main = 0,
    Secondary = 1,
}
