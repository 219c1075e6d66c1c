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

/// <summary>One change of a creature's health, as far as it took effect.</summary>
public record HealthChangeInfo(decimal Delta, EffectTypeEnum EffectType, StatType DamageType) : IHealthChangeInfo;

/// <summary>The blow of a slow, which takes action points too.</summary>
public sealed record StunHealthChangeInfo(decimal Delta, decimal ExtraPointsSubtracted, StatType DamageType)
    : HealthChangeInfo(Delta, StunEffectType, DamageType), IStunHealthChangeInfo
{
    public const EffectTypeEnum StunEffectType = EffectTypeEnum.SlowedOnce;
}
