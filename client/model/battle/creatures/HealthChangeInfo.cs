namespace Brassfold.Cinderlot.Model.Battle;

public interface IHealthChangeInfo
{
    decimal Delta { get; }
    EffectTypeEnum EffectType { get; }
    StatType DamageType { get; }
}

public interface IStunHealthChangeInfo : IHealthChangeInfo
{
    decimal ExtraPointsSubtracted { get; }
}

/// <summary>The actual change of a creature's health. Healing above the maximum, for example, is not included.</summary>
public record HealthChangeInfo(decimal Delta, EffectTypeEnum EffectType, StatType DamageType) : IHealthChangeInfo;

/// <summary>Reports the action points that a slowing effect has removed. The health does not change.</summary>
public sealed record StunHealthChangeInfo(decimal Delta, decimal ExtraPointsSubtracted, StatType DamageType)
    : HealthChangeInfo(Delta, StunEffectType, DamageType), IStunHealthChangeInfo
{
    public const EffectTypeEnum StunEffectType = EffectTypeEnum.SlowedOnce;
}
