namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An effect that acts by holding a value against one stat.</summary>
public interface IEffectInstance<out TValue>
{
    TValue Value { get; }

    StatType DamageType { get; }
}
