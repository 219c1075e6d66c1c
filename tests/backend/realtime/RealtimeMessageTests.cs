/*
 * Pins down the byte format of the realtime messages and the limits on their size. `Readable`
 * turns hex text into a message buffer, and `Written` serializes a message and returns its bytes
 * as hex. The format test runs the cases of `Encodings` through both, and the limit tests use them
 * to build data that is too large or cut short. Messages are compared by their bytes, so the tests
 * do not depend on the messages having an equality of their own.
 */
using Tarnel.Networking.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;
using Tarnel.Util.Pooling;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Data.Realtime;

namespace Zelkor.Tests.Realtime;

public class RealtimeMessageTests
{
    /// <summary>
    /// A Guid stores its first three groups with the lowest byte first, so 00112233 becomes
    /// 33221100, while the last eight bytes keep their order.
    /// </summary>
    private const string RoomIdBytes = "33221100 5544 7766 8899AABBCCDDEEFF";
    private static readonly Guid RoomId = new("00112233-4455-6677-8899-aabbccddeeff");

    public static TheoryData<ITarnelMessage, string> Encodings
    {
        get
        {
            var added = new KvChange(KvChangeTypeEnum.Added, 7, 5);
            var removed = new KvChange(KvChangeTypeEnum.Removed, 7, null);

            var changes = new RoomPropsChanged();
            changes.SetAddedPlayers([new PlayerInfoAdd(5, new([added]))]);
            changes.SetRemovedPlayers([new PlayerInfoRemove(6)]);
            changes.KvChanges.AddChange(removed);

            var created = new DateTime(0x0102, DateTimeKind.Utc);
            var info = new RoomCreationInfo(isPublic: true, maxPlayers: 4);
            info.Index.IndexInt.Add(-1);
            info.InitialData.Add(7, 5);
            // A list starts with its count, and fixed-size numbers have the lowest byte first:
            // player -2 is FEFFFFFFFFFFFFFF. A text follows its length in UTF-8 bytes, not in
            // characters, so "ä" is 02C3A4.
            return new()
            {
                { new KvChangesCollection(), "00" },
                { new RoomPropsChanged(), "000000" },
                { removed, "0207" },
                { added, "8007 08001205000000" },
                { changes, "01 0500000000000000 01 8007 08001205000000 01 0600000000000000 01 0207" },
                { new PlayerPropsChanged(-2, new([removed])), "FEFFFFFFFFFFFFFF 01 0207" },
                { new HailMessage(RoomId, new Credentials(5, "ä"), 18), RoomIdBytes + "12000000 0500000000000000 02C3A4" },
                { new RoomInitialData { Guid = RoomId, MaxPlayers = 4, IsPublic = true, Created = created },
                    "000000" + RoomIdBytes + "04000000 01 0201000000000000" },
                { new ConnectionClose(ConnectionCloseReason.RoomIsFull, "full"), "07 0466756C6C" },
                { info, "08 02 01 01 01 8007 08001205000000" },
            };
        }
    }

    [Theory]
    [MemberData(nameof(Encodings), DisableDiscoveryEnumeration = true)]
    public void A_message_has_the_expected_bytes_and_can_be_read_from_them(ITarnelMessage message, string hex)
    {
        // The spaces only separate the fields for readers. Without them the text can be compared
        // with the output of `Written`, which has upper-case digits and no spaces.
        hex = hex.Replace(" ", "");
        // With `nonPublic`, a message type may also keep its parameterless constructor hidden.
        var read = (ITarnelMessage)Activator.CreateInstance(message.GetType(), nonPublic: true)!;
        read.MergeFrom(Readable(hex));

        Assert.Equal(hex, Written(message));
        Assert.Equal(hex, Written(read));
    }

    [Theory]
    [InlineData("FFFFFF7F")] // the data claims to contain 268 million changes
    [InlineData("02 0207 02")] // The second change is incomplete
    public void A_list_with_a_wrong_element_count_is_rejected_before_memory_is_allocated(string hex)
    {
        Assert.Throws<InvalidDataException>(() => new KvChangesCollection().MergeFrom(Readable(hex)));
        Assert.Throws<InvalidDataException>(() => new RoomCreationInfo().MergeFrom(Readable("08 FEFFFF7F 00")));
    }

    /// <summary>
    /// The limit applies when the message is written: setting 256 players succeeds, and `Written`
    /// then throws.
    /// </summary>
    [Fact]
    public void A_room_message_can_contain_up_to_255_players()
    {
        var changes = new RoomPropsChanged();
        changes.SetAddedPlayers(Enumerable.Range(0, 255).Select(id => new PlayerInfoAdd(id)));
        var read = new RoomPropsChanged();
        read.MergeFrom(Readable(Written(changes)));
        Assert.Equal(255, read.AddedPlayers.Count);

        changes.SetAddedPlayers([.. changes.AddedPlayers, new PlayerInfoAdd(255)]);
        Assert.Equal("AddedPlayers collection max count = 255", Assert.Throws<InvalidOperationException>(() => Written(changes)).Message);
    }

    /// <summary>
    /// The limit counts the text without the note, so 501 characters arrive as 500 plus the 19
    /// characters of the note.
    /// </summary>
    [Theory]
    [InlineData(500, "")]
    [InlineData(501, "[message truncated]")]
    public void A_disconnect_reason_that_is_too_long_is_truncated(int length, string tail)
    {
        var read = new ConnectionClose();
        read.MergeFrom(Readable(Written(new ConnectionClose(ConnectionCloseReason.PlayerKicked, new string('x', length)))));
        Assert.Equal(new string('x', 500) + tail, read.Message);
    }

    /// <summary>
    /// Without an argument the buffer is empty, which is what `Written` needs as its target.
    /// </summary>
    private static RpcMessage Readable(string hex = "")
    {
        byte[] bytes = Convert.FromHexString(hex.Replace(" ", ""));
        return new RpcMessage(new RpcSerializer(), new RawMessage(MemoryManager.Shared, MemoryManager.Shared.GetStream(bytes)));
    }

    private static string Written(ITarnelMessage message)
    {
        using RpcMessage written = Readable();
        message.WriteTo(written);
        return Convert.ToHexString(written.Content);
    }
}
