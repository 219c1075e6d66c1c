namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A lasting effect. If it changes a stat, the value is the size of this change.</summary>
public interface IEffectInstance<out TValue>
{
    TValue Value { get; }

    StatType DamageType { get; }
}
