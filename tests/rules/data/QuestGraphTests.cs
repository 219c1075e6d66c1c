using System.Text.Json;
using System.Text.Json.Serialization;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class QuestGraphTests
{
    private const string Texts = "'EntityID': 'id', 'EntityKey': 'key', 'EntityDescription': 'text'";
    private const string Fuel = "'Entities': [{'Key': 'fuel', 'Count': 2}]";

    private readonly Random random = new(3);

    [Theory]
    [InlineData(NodeTypeEnum.Exit, "'Stage': 90", "State:4,Stage:90")]
    [InlineData(NodeTypeEnum.Menu, Texts + ", 'Count': 1", "IsActive:true,Dialogue:{Key:key,ID:id,HasIcon:true")]
    [InlineData(NodeTypeEnum.Menu, "'Options': [{'Key': 'long', 'ShortKey': 'short'}]", "LongKey:long,ShortKey:short")]
    [InlineData(NodeTypeEnum.Random, "", "ThrowRandom:true")]
    [InlineData(NodeTypeEnum.AddItems, Fuel, "AddedRewardItemKeys:{fuel:2}")]
    [InlineData(NodeTypeEnum.ConsumeItems, Fuel, "ConsumedItemKeys:{fuel:2}")]
    [InlineData(NodeTypeEnum.GiveItems, Fuel, "GivenItemKeys:{fuel:2}")]
    [InlineData(NodeTypeEnum.GiveBlueprint, Fuel, "AddBlueprints:{fuel:2}")]
    [InlineData(NodeTypeEnum.GiveOffer, Fuel, "Offers:[fuel]")]
    [InlineData(NodeTypeEnum.AddWorkers, Fuel, "AddWorkers:{Fuel:2}")]
    [InlineData(NodeTypeEnum.Battle, Texts, "IsActive:true,Battle:{Key:id,BackgroundKey:key,EnrageKey:text}")]
    [InlineData(NodeTypeEnum.BattleGen, "'EntityKey': 'default', 'Count': 2", "Battle:{Key:,ThreatLevel:2,BackgroundKey:,")]
    [InlineData(NodeTypeEnum.GotoLocation, Texts + ", 'Positions': [{'X': -1, 'Y': 4}]", "{Key:id,Position:{X:-1,Y:4,IsRandom:true}}")]
    [InlineData(NodeTypeEnum.GotoLocation, Texts + ", 'Positions': [{}]", "GotoLocation:{Key:id}")]
    [InlineData(NodeTypeEnum.ChangeHp, "'Count': -20", "ChangeHp:-20")]
    [InlineData(NodeTypeEnum.ChangeQuestlog, Texts, "Log:{Title:key,Description:text,Location:id}")]
    [InlineData(NodeTypeEnum.UnlockBuilding, "'EntityID': 'manor'", "Building:{Buildings:[1]}")]
    [InlineData(NodeTypeEnum.UnlockBuilding, "'EntityID': 'all'", "Building:{Buildings:[],All:true}")]
    [InlineData(NodeTypeEnum.UnlockLocation, Texts + ", 'Count': 9", "Location:{Locations:{id:9}}")]
    [InlineData(NodeTypeEnum.UnlockLocation, "'EntityID': 'all', 'Count': 2", "Location:{Locations:{},All:true}")]
    [InlineData(NodeTypeEnum.Notification, "", "Notification:true")]
    public void Each_type_of_quest_node_reads_its_own_fields_from_the_project_file(NodeTypeEnum type, string fields, string effects)
    {
        var withoutDefaults = new JsonSerializerOptions { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

        Assert.Contains(effects, JsonSerializer.Serialize(Build(type, fields).GetInfo(), withoutDefaults).Replace("\"", ""));
    }

    [Fact]
    public void A_spawn_is_removed_by_the_ID_of_the_node_that_has_added_it()
    {
        const string chips = Texts + ", 'Count': 1, 'Flags': ['SpawnImmediate'], 'PositionsCount': 3, 'Positions': [{'X': 5, 'Y': 8}]";

        var spawn = Assert.Single(Build(NodeTypeEnum.AddSpawn, chips).GetInfo().Spawn!);

        Assert.Equal(("id", "key", "text"), (spawn.EntityID, spawn.LocationID, spawn.BehaviourKey));
        Assert.Equal(SpawnTypeEnum.Interactive, spawn.SpawnType);
        Assert.True(spawn is { Dirty: true, Impassible: false, SpawnCount: 3, SpawnPositions: [{ X: 5, Y: 8 }] });
        Assert.Equal([spawn.NodeID], Build(NodeTypeEnum.RemoveSpawn, "'EntityID': '7'").GetInfo().Spawn!.SpawnsToRemove);
    }

    [Theory]
    [InlineData((NodeTypeEnum)23, "")]
    [InlineData(NodeTypeEnum.UnlockBuilding, "'EntityID': 'ALL'")]
    [InlineData(NodeTypeEnum.RemoveSpawn, "'EntityID': 'chip'")]
    [InlineData(NodeTypeEnum.GotoLocation, Texts)]
    [InlineData(NodeTypeEnum.AddWorkers, "'Entities': [{'Key': 'gold'}]")]
    [InlineData(NodeTypeEnum.GiveItems, "'Entities': [{'Key': 'a'}, {'Key': 'a'}]")]
    [InlineData(NodeTypeEnum.Random, "'Transitions': [{'LocalID': 3}], 'Entities': [{'Key': '03'}]")]
    [InlineData(NodeTypeEnum.Elementary, "'Transitions': [{'Conditions': [{'Type': 8}]}]")]
    public void An_invalid_node_causes_an_exception_unless_its_quest_is_hidden(NodeTypeEnum type, string fields)
    {
        QuestData.Project project = Project(type, fields);
        Assert.ThrowsAny<Exception>(() => QuestsFactory.GetQuests(project));

        project.Quests[0].Hidden = true;
        Assert.Empty(QuestsFactory.GetQuests(project));
    }

    [Theory]
    [InlineData(ConditionTypeEnum.True, "-+++")]
    [InlineData(ConditionTypeEnum.False, "+---")]
    [InlineData(ConditionTypeEnum.Equal, "--+-")]
    [InlineData(ConditionTypeEnum.NonEqual, "++-+")]
    [InlineData(ConditionTypeEnum.More, "---+")]
    [InlineData(ConditionTypeEnum.MoreOrEqual, "--++")]
    [InlineData(ConditionTypeEnum.Less, "++--")]
    [InlineData(ConditionTypeEnum.LessOrEqual, "+++-")]
    public void The_first_transition_whose_conditions_are_met_is_used(ConditionTypeEnum comparison, string holdsForZeroToThree)
    {
        INode node = Build(NodeTypeEnum.Elementary, $$"""
            'Transitions': [{'TargetNodeID': 1, 'Conditions': [{'Type': {{(int)comparison}}, 'Value': 2}]}, {'TargetNodeID': 2}]
            """);

        IEnumerable<ushort> targets = Enumerable.Range(0, 4).Select(value => node.GetNext(new EveryFactIs(value), random));

        Assert.Equal(holdsForZeroToThree, string.Concat(targets.Select(target => target == 1 ? '+' : '-')));
    }

    [Fact]
    public void A_random_quest_node_selects_its_transition_by_weight_and_ignores_conditions()
    {
        INode node = Build(NodeTypeEnum.Random, """
            'Transitions': [{'LocalID': 3, 'TargetNodeID': 1, 'Conditions': [{}]}, {'LocalID': 12, 'TargetNodeID': 2, 'Conditions': [{}]}],
            'Entities': [{'Key': '12', 'Count': 2}, {'Key': '3', 'Count': 1}]
            """);
        var nothing = new EveryFactIs(0);

        Assert.True(node.HasNext(nothing));
        Assert.InRange(Enumerable.Range(0, 4000).Count(_ => node.GetNext(nothing, random) == 1), 900, 1100);
    }

    [Fact]
    public void Modifying_the_returned_effects_of_a_quest_node_does_not_change_the_node()
    {
        INode node = Build(NodeTypeEnum.GiveItems, Fuel);

        node.GetInfo().GivenItemKeys!["fuel"] += 5;

        Assert.Equal(2, node.GetInfo().GivenItemKeys!["fuel"]);
    }

    private static INode Build(NodeTypeEnum type, string fields) => QuestsFactory.GetQuests(Project(type, fields)).Single()[7];

    private static QuestData.Project Project(NodeTypeEnum type, string fields)
    {
        QuestData.Node node = QuestData.Node.Parser.ParseJson($"{{{fields.Replace('\'', '"')}}}");
        node.Type = (int)type;
        node.LocalID = 7;
        return new QuestData.Project { Quests = { new QuestData.Quest { Nodes = { node } } } };
    }

    private sealed class EveryFactIs(float stored) : IEntities
    {
        public bool Match(ushort group, string? id, bool action, Predicate predicate, float value) => predicate(value, stored);

        public void Set(ushort group, string? id, float value) => throw new NotSupportedException();

        public void SetAction(ushort group, string? id) => throw new NotSupportedException();

        public void CloseActions() => throw new NotSupportedException();

        public void CloseActions(ushort group) => throw new NotSupportedException();

        public void Forget(ushort group) => throw new NotSupportedException();
    }
}
