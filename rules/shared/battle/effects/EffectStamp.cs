namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The properties that all types of effects have, such as their key, their type and the moment at which they act.</summary>
public readonly record struct EffectStamp(
    string EffectKey,
    EffectTypeEnum EffectType,
    bool IsCrit = false,
    StatType DamageType = StatType.None,
    string EffectVFXTriggerKey = "",
    EffectReleaseTime ReleaseTime = EffectReleaseTime.None,
    bool HeroImmortal = false);
