namespace Brassfold.Cinderlot.Model.Stats;

/// <summary>A value to which views can bind.</summary>
public interface IReadOnlyStatBase
{
    IReadOnlyModelItem<decimal> Value { get; }
}

public interface IStatBase : IReadOnlyStatBase
{
    void SetValue(decimal value);
}

/// <summary>A stat that both the views and the shared battle rules can read.</summary>
public interface IReadOnlyStat : Shared.Stats.IReadOnlyStat, IReadOnlyStatBase
{
    new IReadOnlyModelItem<decimal> Value { get; }
}

public interface IStat : Shared.Stats.IStat, IStatBase, IReadOnlyStat
{
    new IReadOnlyModelItem<decimal> Value { get; }
}
