namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>Describes the crew of a car by the highest value of each stat and the total power.</summary>
public sealed class SquadInfo(IReadOnlyDictionary<StatType, decimal> topStats, decimal power)
{
    public SquadInfo(Heroes crew) : this(crew.GetTopStats(), crew.GetPower())
    {
    }

    public IReadOnlyDictionary<StatType, decimal> TopStats { get; } = topStats.ToDictionary();

    public decimal Power => power;
}
