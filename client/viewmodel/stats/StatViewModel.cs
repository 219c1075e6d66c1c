using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface IStatBaseViewModel
{
    IReadOnlyModelItem<decimal> Value { get; }
}

public interface IStatViewModel : IStatBaseViewModel
{
    StatType Type { get; }
    StatGroup Group { get; }
}

public interface IRandomStatViewModel : IStatBaseViewModel;

/// <summary>Base class for a row in a list of stats.</summary>
public abstract class StatBaseViewModel(IReadOnlyModelItem<decimal> value) : IStatBaseViewModel
{
    public IReadOnlyModelItem<decimal> Value { get; } = value;
}

/// <summary>A row for a stat of a known type. Random stats have their own type of row.</summary>
public class StatViewModel(IReadOnlyStat stat) : StatBaseViewModel(stat.Value), IStatViewModel
{
    public StatViewModel(StatType type, StatGroup group, decimal value) : this(new Stat(type, group, value))
    {
    }

    public StatType Type { get; } = stat.Type;

    public StatGroup Group { get; } = stat.Group;
}

/// <summary>A stat whose type has not been determined yet.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class RandomStatViewModel(IReadOnlyRandomStat stat) : StatBaseViewModel(stat.Value), IRandomStatViewModel;
