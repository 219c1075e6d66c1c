namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The crew of a car in two figures: its best value of each stat and its total power.</summary>
public sealed class SquadInfo(IReadOnlyDictionary<StatType, decimal> topStats, decimal power)
{
    public SquadInfo(Heroes crew) : this(crew.GetTopStats(), crew.GetPower())
    {
    }

    public IReadOnlyDictionary<StatType, decimal> TopStats { get; } = topStats.ToDictionary();

    public decimal Power => power;
}
