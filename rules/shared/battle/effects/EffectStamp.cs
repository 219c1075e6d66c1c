namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>What an effect instance of any kind remembers of the hit that made it.</summary>
public readonly record struct EffectStamp(
    string EffectKey,
    EffectTypeEnum EffectType,
    bool IsCrit = false,
    StatType DamageType = StatType.None,
    string EffectVFXTriggerKey = "",
    EffectReleaseTime ReleaseTime = EffectReleaseTime.None,
    bool HeroImmortal = false);
