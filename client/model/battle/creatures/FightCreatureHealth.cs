namespace Brassfold.Cinderlot.Model.Battle;

public interface IFightCreatureHealth
{
    IReadOnlyModelItem<decimal> HealthValue { get; }

    /// <summary>Notifies of every change, also of one that equals the last or amounts to nothing.</summary>
    IReadOnlyModelItem<IHealthChangeInfo?> DeltaHealth { get; }

    decimal MaxHealthValue { get; }
    float Percentage { get; }
    bool IsAlive { get; }
}

/// <summary>A creature's health as bars and floating numbers follow it.</summary>
public sealed class FightCreatureHealth(decimal healthValue, decimal maxHealthValue) : IFightCreatureHealth
{
    private readonly ModelItem<decimal> health = new(healthValue);
    private readonly ModelItemWithoutCheck<IHealthChangeInfo?> deltaHealth = new(null);

    public IReadOnlyModelItem<decimal> HealthValue => health;
    public IReadOnlyModelItem<IHealthChangeInfo?> DeltaHealth => deltaHealth;
    public decimal MaxHealthValue => maxHealthValue;
    public float Percentage => (float)(health.Value / maxHealthValue);
    public bool IsAlive => health.Value > 0;

    /// <summary>Takes the health that the rules have arrived at, and tells by how much it has really moved.</summary>
    internal void Follow(decimal newHealth, EffectTypeEnum effectType, StatType damageType, decimal actionPointsSubtracted)
    {
        decimal applied = newHealth - health.Value;
        health.Set(newHealth);
        deltaHealth.Set(effectType == StunHealthChangeInfo.StunEffectType
            ? new StunHealthChangeInfo(applied, actionPointsSubtracted, damageType)
            : new HealthChangeInfo(applied, effectType, damageType));
    }
}
