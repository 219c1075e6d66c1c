namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A lasting effect that changes one stat by a certain value.</summary>
public interface IEffectInstance<out TValue>
{
    TValue Value { get; }

    StatType DamageType { get; }
}
