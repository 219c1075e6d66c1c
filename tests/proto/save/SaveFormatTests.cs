using System.Security.Cryptography;
using System.Text;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Common.V1;
using Brassfold.Cinderlot.Lib.Save;
using Google.Protobuf;
using Google.Protobuf.Collections;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests.Save;

public class SaveFormatTests
{
    private const int LiveVersion = 20;

    public static TheoryData<int> Versions => [.. Enumerable.Range(0, LiveVersion + 1)];

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_full_record_survives_the_round_trip(int version)
    {
        IMessage written = new RecordFiller().Fill(Root(version));

        IMessage read = Root(version).Parser.WithDiscardUnknownFields(true).ParseFrom(written.ToByteArray());

        Assert.Equal(written, read);
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_root_tells_its_version_by_its_namespace(int version) => Assert.Equal(version, Root(version).ClrType.GetMessageVersion());

    [Theory]
    [InlineData(typeof(ArenaEnemy), "ArenaEnemy not implements IMessage")]
    [InlineData(typeof(SaveReflection), "SaveReflection not implements IMessage")]
    [InlineData(typeof(RepeatedField<Player>), "Cannot parse version. Invalid package name Google.Protobuf.Collections")]
    public void Only_a_save_message_has_a_version(Type type, string error) =>
        Assert.Equal(error, Assert.Throws<ArgumentException>(() => type.GetMessageVersion()).Message);

    [Fact]
    public void The_members_of_a_message_are_found_through_its_lists_too() =>
        Assert.Equal([typeof(Position), typeof(QuestChip), typeof(MonsterChip)], typeof(CurrentMap).GetMessageMembers());

    // A schema agrees with itself however it is edited, so only this notices that stored records would be misread.
    // When it fails, undo the edit and make a new version; a new version adds a line.
    [Theory]
    [InlineData(0, "A4A09E5A")]
    [InlineData(1, "32B14916")]
    [InlineData(2, "68D22B34")]
    [InlineData(3, "F265A889")]
    [InlineData(4, "B5CFBDA9")]
    [InlineData(5, "B4A3762C")]
    [InlineData(6, "7FE9352A")]
    [InlineData(7, "3159451F")]
    [InlineData(8, "AE373DAA")]
    [InlineData(9, "B0A1F4E7")]
    [InlineData(10, "3D19C43E")]
    [InlineData(11, "9E17A7A0")]
    [InlineData(12, "28450838")]
    [InlineData(13, "DBB34426")]
    [InlineData(14, "58E7070F")]
    [InlineData(15, "74EBDF1C")]
    [InlineData(16, "5D6696B9")]
    [InlineData(17, "8F97D8B7")]
    [InlineData(18, "478B97F9")]
    [InlineData(19, "1868AE38")]
    [InlineData(20, "7B8D49B0")]
    public void A_released_version_keeps_its_layout(int version, string fingerprint)
    {
        IEnumerable<string> fields =
            from message in Root(version).File.MessageTypes
            from type in message.NestedTypes.Prepend(message)
            from field in type.Fields.InFieldNumberOrder()
            let held = field.FieldType == FieldType.Message ? field.MessageType.FullName : field.FieldType.ToString()
            select $"{field.FullName} {field.FieldNumber} {field.IsRepeated} {held}";

        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', fields)));

        Assert.Equal(fingerprint, Convert.ToHexString(hash[..4]));
    }

    private static MessageDescriptor Root(int version)
    {
        string name = version == 0 ? typeof(Player).FullName! : $"{typeof(Player).Namespace}.V{version}.Player";
        return ((IMessage)typeof(Player).Assembly.CreateInstance(name)!).Descriptor;
    }
}
