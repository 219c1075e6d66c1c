namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A stat that raises an event every time it is set, even if the value stays the same.</summary>
public class Stat(StatType type, StatGroup group, decimal value) : IStat
{
    private decimal value = value;

    public event Action<decimal>? OnValueChanged;

    public StatType Type { get; } = type;

    public StatGroup Group { get; } = group;

    public virtual decimal Value
    {
        get => value;
        set
        {
            this.value = value;
            InvokeOnChangedEvent(value);
        }
    }

    public override string ToString() => FormattableString.Invariant($"Stat: type - {Type}, group - {Group}, value - {Value}");

    protected virtual void InvokeOnChangedEvent(decimal value) => OnValueChanged?.Invoke(value);
}
