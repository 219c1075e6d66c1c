namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A lasting effect with a value for one stat.</summary>
public interface IEffectInstance<out TValue>
{
    TValue Value { get; }

    StatType DamageType { get; }
}
