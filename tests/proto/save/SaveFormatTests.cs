using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Common.V1;
using Brassfold.Cinderlot.Lib.Save;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;
using Google.Protobuf.Collections;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests.Save;

public class SaveFormatTests
{
    // One for each version, in order: only these notice that stored records would be misread. When one differs, undo the edit and make a
    // new version; that adds the next one here.
    private static readonly string[] Fingerprints =
    [
        "A4A09E5A", "32B14916", "68D22B34", "F265A889", "B5CFBDA9", "B4A3762C", "7FE9352A", "3159451F",
        "AE373DAA", "B0A1F4E7", "3D19C43E", "9E17A7A0", "28450838", "DBB34426", "58E7070F", "74EBDF1C",
        "5D6696B9", "8F97D8B7", "478B97F9", "1868AE38", "7B8D49B0",
    ];

    public static TheoryData<int> Versions => [.. SavedVersions.All];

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

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_released_version_keeps_its_layout(int version)
    {
        string? known = Fingerprints.ElementAtOrDefault(SavedVersions.All.Count(earlier => earlier < version));
        Assert.Equal($"{version}: {known}", $"{version}: {Fingerprint.Of(Root(version).File)}");
    }

    [Fact]
    public void The_number_that_marks_records_of_the_version_before_it_is_never_used_again() =>
        Assert.Null(typeof(Player).Assembly.GetType($"{typeof(Player).Namespace}.V{SavedVersions.NeverUsed}.Player"));

    private static MessageDescriptor Root(int version)
    {
        string name = version == 0 ? typeof(Player).FullName! : $"{typeof(Player).Namespace}.V{version}.Player";
        return ((IMessage)typeof(Player).Assembly.CreateInstance(name)!).Descriptor;
    }
}
