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
    public void A_record_with_all_fields_is_unchanged_after_serializing_and_parsing(int version)
    {
        IMessage written = new RecordFiller().Fill(Root(version));

        IMessage read = Root(version).Parser.WithDiscardUnknownFields(true).ParseFrom(written.ToByteArray());

        Assert.Equal(written, read);
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void The_namespace_of_a_record_class_defines_the_version_of_the_record(int version) =>
        Assert.Equal(version, Root(version).ClrType.GetMessageVersion());

    [Theory]
    [InlineData(typeof(ArenaEnemy), "ArenaEnemy not implements IMessage")]
    [InlineData(typeof(SaveReflection), "SaveReflection not implements IMessage")]
    [InlineData(typeof(RepeatedField<Player>), "Cannot parse version. Invalid package name Google.Protobuf.Collections")]
    public void Only_messages_of_player_records_have_a_version(Type type, string error) =>
        Assert.Equal(error, Assert.Throws<ArgumentException>(() => type.GetMessageVersion()).Message);

    [Fact]
    public void GetMessageMembers_also_returns_the_message_types_of_list_elements() =>
        Assert.Equal([typeof(Position), typeof(QuestChip), typeof(MonsterChip)], typeof(CurrentMap).GetMessageMembers());

    [Fact]
    public void Released_records_do_not_change_except_for_new_fields_in_the_newest_version()
    {
        IEnumerable<Type> messages = Newest.Select(message => message.ClrType)
            .Union(typeof(Player).Assembly.GetTypes().Where(type => type.IsMessage()));
        AssertNone(messages.Select(Descriptor).Select(FindFault).OfType<string>());

        Assert.True(Running == LastRelease, $"LibVersionProvider has {Running}, but the last line in Released.cs has {LastRelease}");
    }

    [Fact]
    public void New_fields_do_not_remove_the_old_constructors_of_a_message() => AssertNone(
        from release in Releases
        where release.Message.IsMessage() // the messages in Common have no constructors with fields
        where !release.Message.GetConstructors().Any(constructor => constructor.GetParameters().Length == release.Fields)
        select $"{release.Message} no longer has its constructor with {release.Fields} fields");

    [Fact]
    public void Heroes_never_use_field_21_because_some_old_records_contain_other_data_there() =>
        Assert.Null(Brassfold.Cinderlot.Lib.Save.V16.Hero.Descriptor.FindFieldByNumber(21));

    [Fact]
    public void No_record_has_version_21_because_the_host_reads_such_records_as_version_20() =>
        Assert.Null(typeof(Player).Assembly.GetType($"{typeof(Player).Namespace}.V{SavedVersions.Withdrawn}.Player"));

    private static string? FindFault(MessageDescriptor message)
    {
        string name = message.ClrType.FullName!.Replace("Brassfold.Cinderlot.Lib.", "");
        ReleasedAttribute[] releases = [.. Releases.Where(release => release.Message == message.ClrType)];
        string before = "";
        foreach (ReleasedAttribute release in releases)
        {
            if (release.Fingerprint != Fingerprint.Of(message, release.Fields, $"{release.LibVersion}{before}"))
                return $"{name}: never change its first {release.Fields} fields, because version {release.LibVersion} has saved them";
            before = release.Fingerprint;
        }

        IList<FieldDescriptor> fields = message.Fields.InDeclarationOrder();
        string[] gained = [.. fields.Skip(releases.Select(release => release.Fields).DefaultIfEmpty().Max()).Select(field => field.Name)];
        if (gained.Length == 0) return null;
        if (releases.Length > 0 && !Newest.Contains(message)) return $"{name} is no longer saved, so do not add {gained[0]}";

        Version next = Running > LastRelease ? Running : new(LastRelease.Major, LastRelease.Minor, LastRelease.Build + 1, 0);
        return $"""
            {name} has the new fields {string.Join(", ", gained)}. Older programs must reject the record instead of losing them.
            Change the version in LibVersionProvider to {next}, and add this line to proto/Data/Save/Released.cs:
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
