namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A stat of a creature or item that cannot be changed through this interface.</summary>
public interface IReadOnlyStat
{
    /// <summary>Raised when the stat is set, on the client only if the value has changed. The argument is the new value.</summary>
    event Action<decimal>? OnValueChanged;

    StatType Type { get; }

    StatGroup Group { get; }

    decimal Value { get; }
}
