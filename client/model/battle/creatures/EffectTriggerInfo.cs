using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

public interface IEffectTriggerInfo
{
    string Key { get; }
    ISkillEffectInstance Data { get; }
}

/// <summary>The particles to show on a creature, and the skill effect that causes them.</summary>
public sealed record EffectTriggerInfo(string Key, ISkillEffectInstance Data) : IEffectTriggerInfo;
