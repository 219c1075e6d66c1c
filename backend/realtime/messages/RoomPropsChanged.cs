/*
 * Carries a room's joins, leaves and property changes, and RoomInitialData extends it with the
 * fields of a whole room. WriteTo and MergeFrom must handle the three parts in the same order,
 * because this code writes no marks between them. Each list travels as one count byte followed by
 * its players.
 */
using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>The changes in a room: players who joined, players who left, and changed properties.</summary>
public class RoomPropsChanged : ITarnelMessage
{
    /// <summary>The maximum number of players in each list of this message, because one byte stores their count.</summary>
    internal const int PlayerLimit = byte.MaxValue;

    public IReadOnlyList<PlayerInfoAdd> AddedPlayers { get; private set; } = [];
    public IReadOnlyList<PlayerInfoRemove> RemovedPlayers { get; private set; } = [];
    public KvChangesCollection KvChanges { get; } = [];

    /// <summary>
    /// Copies the players, so a later change to the source does not alter the message.
    /// </summary>
    public void SetAddedPlayers(IEnumerable<PlayerInfoAdd> players) => AddedPlayers = [.. players];

    public void SetRemovedPlayers(IEnumerable<PlayerInfoRemove> players) => RemovedPlayers = [.. players];

    public virtual void WriteTo(IRpcMessage message)
    {
        WriteList(message, AddedPlayers, nameof(AddedPlayers));
        WriteList(message, RemovedPlayers, nameof(RemovedPlayers));
        KvChanges.WriteTo(message);
    }

    public virtual void MergeFrom(IRpcMessage message)
    {
        AddedPlayers = ReadList<PlayerInfoAdd>(message);
        RemovedPlayers = ReadList<PlayerInfoRemove>(message);
        KvChanges.MergeFrom(message);
    }

    public override string ToString() =>
        $"{GetType().Name}[addPlayers={AddedPlayers.Count}, removedPlayers={RemovedPlayers.Count}, propsChanged={KvChanges.Count}]";

    private static void WriteList<T>(IRpcMessage message, IReadOnlyList<T> players, string name) where T : ITarnelMessage
    {
        // Without this check, a default unchecked cast would turn a count of 256 into 0, and the
        // reader would take the first player's bytes for the next part.
        if (players.Count > PlayerLimit) throw new InvalidOperationException($"{name} collection max count = {PlayerLimit}");

        message.Write((byte)players.Count);
        foreach (T player in players)
            player.WriteTo(message);
    }

    private static T[] ReadList<T>(IRpcMessage message) where T : ITarnelMessage, new()
    {
        var players = new T[message.ReadByte()];
        for (int i = 0; i < players.Length; i++)
        {
            // Elements of a class type start as null, so each one is created before it reads its
            // data.
            players[i] = new T();
            players[i].MergeFrom(message);
        }
        return players;
    }
}
