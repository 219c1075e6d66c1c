namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A mission that is under way, or over but not yet collected.</summary>
public sealed class ActiveMission(
    string key, string faction, long completeTime, int carIndex, IEnumerable<Item> items, int fameReward, int factionReward,
    IEnumerable<CurrencyMissionReward> currencyRewards)
{
    public string Key => key;

    public string Faction => faction;

    /// <summary>When it is over, in UTC ticks; 0 once it was declared complete.</summary>
    public long CompleteTime { get; set; } = completeTime;

    /// <summary>Its car, by which requests name it.</summary>
    public int CarIndex => carIndex;

    public IReadOnlyList<Item> Items { get; } = [.. items];

    public int FameReward => fameReward;

    public int FactionReward => factionReward;

    public IReadOnlyList<CurrencyMissionReward> CurrencyRewards { get; } = [.. currencyRewards];

    /// <summary>Negative once it is over.</summary>
    public TimeSpan TimeLeft(DateTime now) => TimeSpan.FromTicks(CompleteTime - now.Ticks);
}
