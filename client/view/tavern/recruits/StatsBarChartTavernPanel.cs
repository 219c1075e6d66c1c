namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Compares the five basic stats of a recruit with each other.</summary>
public sealed class StatsBarChartTavernPanel : Behaviour
{
    /// <summary>The stats in their order on the screen. The hire window uses the same order.</summary>
    internal static readonly StatType[] Shown =
        [StatType.Strength, StatType.Speed, StatType.Dexterity, StatType.Technic, StatType.Endurance];

    private StatsBarChartTavern statBar = null!;

    public void Init(IReadOnlyDictionary<StatType, decimal> statChances)
    {
        decimal[] steps = [.. Shown.Select(stat => statChances[stat]).Distinct().Order()];
        decimal median = (steps[steps.Length / 2] + steps[(steps.Length - 1) / 2]) / 2;
        foreach (StatType stat in Shown) statBar.Clone().Init(Rank(statChances[stat]), stat);

        // Returns 0 for the lowest stats, 0.5 for the median and 1 for the highest ones.
        decimal Rank(decimal chance) => chance.CompareTo(median) switch
        {
            < 0 => (chance - steps[0]) / (median - steps[0]) / 2,
            > 0 => (1 + (chance - median) / (steps[^1] - median)) / 2,
            _ => 0.5m,
        };
    }
}
