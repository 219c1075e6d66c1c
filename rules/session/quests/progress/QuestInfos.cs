using System.Collections;
using Brassfold.Cinderlot.Lib.Data;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The states of several quests, or the changes that one event has caused in them. Each quest has one element.</summary>
public sealed class QuestInfos(params IEnumerable<QuestInfo> records) : IEnumerable<QuestInfo>
{
    private readonly List<QuestInfo> infos = [.. records];

    /// <summary>
    /// Whether the player has caused these changes by reaching an object on the map or by selecting an option in a dialogue there. The
    /// client then waits for a response.
    /// </summary>
    public bool HasInteractive { get; set; }

    /// <summary>Whether the player has caused these changes by entering the town or by closing a window there.</summary>
    public bool HasDownTown { get; set; }

    public bool IsEmpty => infos.Count == 0 && !HasInteractive && !HasDownTown;

    public bool Contains(ushort questID) => Find(questID) is not null;

    public QuestInfos Fill(QuestInfo record) => Join(record, (held, later) => held.Fill(later));

    public QuestInfos Fill(QuestInfos other) => Join(other, (held, later) => held.Fill(later));

    /// <inheritdoc cref="QuestInfo.FillProcessed"/>
    public QuestInfos FillProcessed(QuestInfos other) => Join(other, (held, later) => held.FillProcessed(later));

    /// <summary>Moves all elements and flags to a new collection. The original collection is empty afterwards.</summary>
    public QuestInfos Detach()
    {
        QuestInfos moved = new(infos) { HasInteractive = HasInteractive, HasDownTown = HasDownTown };
        Free();
        return moved;
    }

    public void Free()
    {
        infos.Clear();
        HasInteractive = false;
        HasDownTown = false;
    }

    public bool HasImmediateSpawns() => infos.Exists(info => info.Spawn?.HasImmediateSpawns() == true);

    /// <summary>
    /// Returns the spawns of one location. With <paramref name="immediate"/>, returns only those that must appear immediately and not only
    /// on the next map.
    /// </summary>
    public IReadOnlyList<Spawn> GetSpawns(string locationID, bool immediate) =>
    [
        .. from info in infos
           from spawn in info.Spawn ?? Enumerable.Empty<Spawn>()
           where spawn.LocationID == locationID && (spawn.Dirty || !immediate)
           select spawn.GetSpawner(info.ID),
    ];

    public IReadOnlyList<uint> GetSpawnsToRemove() =>
        [.. infos.SelectMany(info => info.Spawn?.SpawnsToRemove ?? [], (info, nodeID) => IDResolver.GetUID(info.ID, nodeID))];

    public IEnumerator<QuestInfo> GetEnumerator() => infos.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private QuestInfo? Find(ushort questID) => infos.Find(info => info.ID == questID);

    private QuestInfos Join(QuestInfos other, Action<QuestInfo, QuestInfo> merge)
    {
        HasInteractive |= other.HasInteractive;
        HasDownTown |= other.HasDownTown;
        foreach (QuestInfo record in other.infos)
            Join(record, merge);
        return this;
    }

    private QuestInfos Join(QuestInfo record, Action<QuestInfo, QuestInfo> merge)
    {
        if (Find(record.ID) is { } held) merge(held, record);
        else infos.Add(record);
        return this;
    }
}
