namespace Brassfold.Cinderlot.Model.Stats;

/// <summary>A stat of a creature or an item. When its value changes, the views and the <see cref="CreatureStatsSum"/> update.</summary>
public sealed class Stat : IStat
{
    private readonly ModelItem<decimal> value;

    public Stat(StatType type, StatGroup group, decimal value)
    {
        Type = type;
        Group = group;
        this.value = new ModelItem<decimal>(value);
        this.value.Bind(changed => OnValueChanged?.Invoke(changed));
    }

    public event Action<decimal>? OnValueChanged;

    public StatType Type { get; }

    public StatGroup Group { get; }

    public IReadOnlyModelItem<decimal> Value => value;

    decimal Shared.Stats.IReadOnlyStat.Value => value;

    decimal Shared.Stats.IStat.Value
    {
        get => value;
        set => SetValue(value);
    }

    public void SetValue(decimal value) => this.value.Set(value);
}
