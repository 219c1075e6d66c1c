using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Avanpost;

public interface IActiveMissionModel
{
    string Key { get; }
    string Faction { get; }

    /// <summary>The end of the mission in ticks of the local clock, or 0 if the player has ended it early.</summary>
    long CompleteTime { get; }

    /// <summary>The index of the car that carries the mission's squad. Requests to the server identify the mission by this index.</summary>
    int CarIndex { get; }

    IReadOnlyList<IItem> Items { get; }
    int FameReward { get; }
    int FactionReward { get; }
    IReadOnlyList<ICurrencyInfo> CurrencyRewards { get; }
}

/// <summary>A mission that is running, or that has ended but whose reward has not been collected.</summary>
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
