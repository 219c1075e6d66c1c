namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A mission that has been started and whose reward has not been collected yet.</summary>
public sealed class ActiveMission(
    string key, string faction, long completeTime, int carIndex, IEnumerable<Item> items, int fameReward, int factionReward,
    IEnumerable<CurrencyMissionReward> currencyRewards)
{
    public string Key => key;

    public string Faction => faction;

    /// <summary>The end of the mission in UTC ticks, or 0 if the player has completed it.</summary>
    public long CompleteTime { get; set; } = completeTime;

    /// <summary>The index of the crew's car. Requests identify the mission by this index.</summary>
    public int CarIndex => carIndex;

    public IReadOnlyList<Item> Items { get; } = [.. items];

    public int FameReward => fameReward;

    public int FactionReward => factionReward;

    public IReadOnlyList<CurrencyMissionReward> CurrencyRewards { get; } = [.. currencyRewards];

    /// <summary>The remaining time. It is negative after the end of the mission.</summary>
    public TimeSpan TimeLeft(DateTime now) => TimeSpan.FromTicks(CompleteTime - now.Ticks);
}
