using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

public sealed class RoundTripTests
{
    // Saved fields that the test leaves empty, because the game no longer writes them or the tests of arena profiles cover them.
    private static readonly string[] Unwritten =
    [
        "Manor.AdsBoostTimer", "Garage.AvailableCarsCount", "CurrentMap.Heroes", "Dialogue.Options", "Shop.HardStock",
        "ArenaEnemy.Cells", "ArenaEnemy.Items",
    ];

    // Fields that have their default value in the test save.
    private static readonly string[] Unused = ["Downtown.EntirelyUnlocked", "ActiveMission.CarIndex", "Battle.ThreatLevel"];

    private readonly Game game = Game.Register(OldWorld.Stuff);
    private readonly Mapper mapper;
    private readonly SavedPlayer fullRecord;

    public RoundTripTests()
    {
        mapper = new Mapper(game.Stuff, game.Host.Time);
        fullRecord = FullRecord.Create(game.Stuff, game.Host.Time);
    }

    public static TheoryData<int> Versions => [.. SavedVersions.All];

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_save_of_any_version_loses_no_data_when_it_is_upgraded_and_loaded_and_saved_again(int version)
    {
        IMessage old = OldRecord.Of(fullRecord, version, game.Stuff);
        game.Account.Store(old, new Version(1, version));

        SavedPlayer saved = mapper.Store(mapper.Load(VersionProvider.GetActual(game.Account, game.Stuff)));

        RecordAssert.Same(old, OldRecord.Of(saved, version, game.Stuff));
    }

    [Fact]
    public void Loading_and_saving_a_record_does_not_change_its_arena_battle()
    {
        SavedPlayer record = InArena();

        RecordAssert.Same(record, mapper.Store(mapper.Load(record.Clone())));
    }

    // If the code that saves a player ignored a new field, no other test would fail.
    [Fact]
    public void The_test_saves_contain_all_fields_of_the_newest_version()
    {
        HashSet<FieldDescriptor> filled =
            [.. RecordAssert.Values(fullRecord).Concat(RecordAssert.Values(InArena())).Select(value => value.Field)];

        string[] empty = [.. ValueFields(SavedPlayer.Descriptor).Distinct().Except(filled).Select(NameOf).Except(Unused)];
        Assert.True(empty.Length == 0, $"rules/save/mapping/ or tests/support/records/FullRecord leaves out {string.Join(", ", empty)}");
    }

    private static string NameOf(FieldDescriptor field) => $"{field.ContainingType.Name}.{field.PropertyName}";

    private static IEnumerable<FieldDescriptor> ValueFields(MessageDescriptor type) =>
        from field in type.Fields.InFieldNumberOrder()
        where !Unwritten.Contains(NameOf(field))
        let element = field.IsMap ? field.MessageType.Fields["value"] : field
        let isRecord = element is { FieldType: FieldType.Message, MessageType.Name: not "DecimalValue" }
        from leaf in isRecord ? ValueFields(element.MessageType) : [field]
        select leaf;

    private SavedPlayer InArena()
    {
        SavedPlayer record = fullRecord.Clone();
        Hero hero = mapper.Load(fullRecord.Clone()).Heroes[0];
        Lib.Common.V1.ArenaEnemy opponent = ArenaProfiles.GetHero(hero, tactic: []);

        Save.V12.BattleProcessor battle = record.BattleProcessor;
        battle.BattleState = (int)BattleStateEnum.Arena;
        battle.BattleMap = null;
        battle.EnrageKey = Battle.ArenaEnrageKey;
        battle.BattleArena = new(enemyElo: 1100, "Rival", [opponent]);
        battle.Enemies[0].Id = opponent.Id;
        battle.Enemies[0].MapEnemyInfo = null;
        battle.Enemies[0].ArenaEnemyInfo = opponent;
        battle.Heroes[0].Id = hero.Id;
        return record;
    }
}
