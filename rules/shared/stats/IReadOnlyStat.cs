namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>One typed value of a creature or an item, which can be watched.</summary>
public interface IReadOnlyStat
{
    /// <summary>Raised with the new value.</summary>
    event Action<decimal>? OnValueChanged;

    StatType Type { get; }

    StatGroup Group { get; }

    decimal Value { get; }
}
