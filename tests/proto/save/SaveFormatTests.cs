using System.Reflection;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Common.V1;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Save;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;
using Google.Protobuf.Collections;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests.Save;

public class SaveFormatTests
{
    private static readonly ReleasedAttribute[] Releases =
        [.. typeof(Player).Assembly.GetCustomAttributes<ReleasedAttribute>().OrderBy(release => release.LibVersion)];

    private static readonly Version LastRelease = Releases[^1].LibVersion;

    private static readonly Version Running = LibVersionProvider.GetActualLibVersion();

    private static readonly HashSet<MessageDescriptor> Newest = [.. MessagesIn(SavedPlayer.Descriptor)];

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

    [Fact]
    public void Stored_messages_stay_as_they_are_but_the_newest_record_may_grow_with_a_higher_library_version()
    {
        IEnumerable<Type> messages = Newest.Select(message => message.ClrType)
            .Union(typeof(Player).Assembly.GetTypes().Where(type => type.IsMessage()));
        AssertNone(messages.Select(Descriptor).Select(FindFault).OfType<string>());

        Assert.True(Running == LastRelease, $"LibVersionProvider says {Running}, but the newest line in Released.cs {LastRelease}");
    }

    [Fact]
    public void A_message_that_has_grown_is_still_built_as_before() => AssertNone(
        from release in Releases
        where release.Message.IsMessage() // the others have no such constructors
        where !release.Message.GetConstructors().Any(constructor => constructor.GetParameters().Length == release.Fields)
        select $"{release.Message} has lost its constructor with {release.Fields} fields");

    [Fact]
    public void A_hero_has_no_field_21_which_records_of_the_unused_version_fill_with_something_else() =>
        Assert.Null(Brassfold.Cinderlot.Lib.Save.V16.Hero.Descriptor.FindFieldByNumber(21));

    [Fact]
    public void The_number_that_marks_records_of_the_version_before_it_is_never_used_again() =>
        Assert.Null(typeof(Player).Assembly.GetType($"{typeof(Player).Namespace}.V{SavedVersions.NeverUsed}.Player"));

    private static string? FindFault(MessageDescriptor message)
    {
        string name = message.ClrType.FullName!.Replace("Brassfold.Cinderlot.Lib.", "");
        ReleasedAttribute[] releases = [.. Releases.Where(release => release.Message == message.ClrType)];
        string before = "";
        foreach (ReleasedAttribute release in releases)
        {
            if (release.Fingerprint != Fingerprint.Of(message, release.Fields, $"{release.LibVersion}{before}"))
                return $"{name}: {release.LibVersion} wrote its first {release.Fields} fields. Only add to these, and to Released.cs";
            before = release.Fingerprint;
        }

        IList<FieldDescriptor> fields = message.Fields.InDeclarationOrder();
        string[] gained = [.. fields.Skip(releases.Select(release => release.Fields).DefaultIfEmpty().Max()).Select(field => field.Name)];
        if (gained.Length == 0) return null;
        if (releases.Length > 0 && !Newest.Contains(message)) return $"{name} is no longer written, so it cannot gain {gained[0]}";

        Version next = Running > LastRelease ? Running : new(LastRelease.Major, LastRelease.Minor, LastRelease.Build + 1, 0);
        return $"""
            {name} has gained {string.Join(", ", gained)}. Older programs must refuse the record instead of dropping that:
            raise LibVersionProvider to {next}, and add to proto/Data/Save/Released.cs
            [assembly: Released("{next}", typeof({name}), {fields.Count}, "{Fingerprint.Of(message, fields.Count, $"{next}{before}")}")]
            """;
    }

    internal static void AssertNone(IEnumerable<string> complaints) => Assert.True(!complaints.Any(), string.Join('\n', complaints));

    private static IEnumerable<MessageDescriptor> MessagesIn(MessageDescriptor message) => message.Fields.InDeclarationOrder()
        .Select(field => field.IsMap ? field.MessageType.Fields["value"] : field)
        .Where(held => held.FieldType == FieldType.Message)
        .SelectMany(held => MessagesIn(held.MessageType))
        .Prepend(message);

    private static MessageDescriptor Descriptor(Type message) => ((IMessage)Activator.CreateInstance(message)!).Descriptor;

    private static MessageDescriptor Root(int version)
    {
        string name = version == 0 ? typeof(Player).FullName! : $"{typeof(Player).Namespace}.V{version}.Player";
        return Descriptor(typeof(Player).Assembly.GetType(name)!);
    }
}
