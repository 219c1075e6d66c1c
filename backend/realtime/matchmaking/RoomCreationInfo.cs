/*
 * Holds the settings of a room and converts them to and from the wire format. WriteTo and
 * MergeFrom must handle the fields in the same order: player limit, index count and values, public
 * flag, properties. The properties travel as a list of Added changes, which MergeFrom replays into
 * the emptied collection.
 */
using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Realtime.Kv;

namespace Zelkor.ZelkorLib.Data.Realtime;

/// <summary>The settings of a new room.</summary>
public sealed class RoomCreationInfo : ITarnelMessage
{
    public RoomCreationInfo(bool isPublic, int maxPlayers) : this(isPublic, maxPlayers, new KvCollection())
    {
    }

    /// <summary>
    /// Keeps the given collection itself, so later changes by the caller also change these
    /// settings.
    /// </summary>
    public RoomCreationInfo(bool isPublic, int maxPlayers, KvCollection initialData)
    {
        IsPublic = isPublic;
        MaxPlayers = maxPlayers;
        InitialData = initialData ?? throw new ArgumentNullException(nameof(initialData));
    }

    internal RoomCreationInfo() : this(isPublic: false, maxPlayers: 0)
    {
    }

    public int MaxPlayers { get; set; }

    /// <summary>The numbers by which searches find the room.</summary>
    public IndexCollection Index { get; } = new();

    public bool IsPublic { get; set; }

    /// <summary>The initial properties of the room.</summary>
    public KvCollection InitialData { get; }

    public RoomCreationInfo Clone()
    {
        var clone = new RoomCreationInfo(IsPublic, MaxPlayers);
        clone.Index.IndexInt.AddRange(Index.IndexInt);
        // Copies the entries but not the values: a message object stored as a property is shared
        // with the clone.
        InitialData.CopyValuesTo(clone.InitialData);
        return clone;
    }

    public void WriteTo(IRpcMessage message)
    {
        message.WriteVarInt(MaxPlayers);
        message.WriteVarInt(Index.IndexInt.Count);
        foreach (int value in Index.IndexInt)
            message.WriteVarInt(value);
        message.Write(IsPublic);

        KvChangesCollection properties = [];
        InitialData.CopyValuesTo(properties);
        properties.WriteTo(message);
    }

    public void MergeFrom(IRpcMessage message)
    {
        MaxPlayers = message.ReadVarInt32();
        Index.Clear();
        // A varint takes at least one byte, so a count of 10 with 9 bytes left throws before the
        // loop starts.
        int count = CheckedCount.Check(message, message.ReadVarInt32(), smallestEntry: 1);
        for (int i = 0; i < count; i++)
            Index.IndexInt.Add(message.ReadVarInt32());
        IsPublic = message.ReadBoolean();

        KvChangesCollection properties = [];
        properties.MergeFrom(message);
        // An Added change throws if its key already exists, so the old entries must go first.
        InitialData.Clear();
        InitialData.Populate(properties);
    }

    public override string ToString() => $"{nameof(RoomCreationInfo)}[max_players={MaxPlayers}, is_public={IsPublic}]";
}
