namespace Brassfold.Cinderlot.Model.Battle;

public interface IFightCreatureHealth
{
    IReadOnlyModelItem<decimal> HealthValue { get; }

    /// <summary>The last change of health. Notifies its listeners of every change, even if it is 0 or the same as before.</summary>
    IReadOnlyModelItem<IHealthChangeInfo?> DeltaHealth { get; }

    decimal MaxHealthValue { get; }
    float Percentage { get; }
    bool IsAlive { get; }
}

/// <summary>The health of a creature in a battle, for health bars and floating numbers.</summary>
public sealed class FightCreatureHealth(decimal healthValue, decimal maxHealthValue) : IFightCreatureHealth
{
    private readonly ModelItem<decimal> health = new(healthValue);
    private readonly ModelItemWithoutCheck<IHealthChangeInfo?> deltaHealth = new(null);

    public IReadOnlyModelItem<decimal> HealthValue => health;
    public IReadOnlyModelItem<IHealthChangeInfo?> DeltaHealth => deltaHealth;
    public decimal MaxHealthValue => maxHealthValue;
    public float Percentage => (float)(health.Value / maxHealthValue);
    public bool IsAlive => health.Value > 0;

    /// <summary>Sets the health that the battle rules have calculated, and reports the actual difference.</summary>
    internal void Update(decimal newHealth, EffectTypeEnum effectType, StatType damageType, decimal actionPointsSubtracted)
    {
        decimal applied = newHealth - health.Value;
        health.Set(newHealth);
        deltaHealth.Set(effectType == StunHealthChangeInfo.StunEffectType
            ? new StunHealthChangeInfo(applied, actionPointsSubtracted, damageType)
            : new HealthChangeInfo(applied, effectType, damageType));
    }
}
