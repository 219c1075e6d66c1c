using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Avanpost;

public interface IActiveMissionModel
{
    string Key { get; }
    string Faction { get; }

    /// <summary>In ticks of the local clock; 0 once it has been ended early.</summary>
    long CompleteTime { get; }

    /// <summary>The car that carries its squad, by which every request names it.</summary>
    int CarIndex { get; }

    IReadOnlyList<IItem> Items { get; }
    int FameReward { get; }
    int FactionReward { get; }
    IReadOnlyList<ICurrencyInfo> CurrencyRewards { get; }
}

/// <summary>A mission that is under way, or over but not collected.</summary>
public sealed class ActiveMissionModel(string key, string faction, int carIndex) : IActiveMissionModel
{
    public string Key => key;

    public string Faction => faction;

    public int CarIndex => carIndex;

    public long CompleteTime { get; set; }

    public IReadOnlyList<IItem> Items { get; init; } = [];

    public int FameReward { get; init; }

    public int FactionReward { get; init; }

    public IReadOnlyList<ICurrencyInfo> CurrencyRewards { get; init; } = [];
}
