namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(places)
public sealed class Garage
{
    public Dictionary<CarStatsEnum, int> Stats { get; } = Enum.GetValues<CarStatsEnum>().ToDictionary(stat => stat, _ => 0);

    public Dictionary<CarStatsEnum, int> StatLevels { get; } = Enum.GetValues<CarStatsEnum>().ToDictionary(stat => stat, _ => 0);
}
