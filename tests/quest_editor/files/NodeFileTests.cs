using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

public sealed class NodeFileTests
{
    /// <summary>The fields that each node type has in addition to the common ones.</summary>
    private static readonly Dictionary<NodeTypeEnum, QuestData.Node> Kinds = new()
    {
        [NodeTypeEnum.Exit] = new(),
        [NodeTypeEnum.Elementary] = new(),
        [NodeTypeEnum.Menu] = new()
        {
            EntityID = "npc_dial",
            EntityKey = "quest_1_talk",
            Count = 1,
            Transitions =
            {
                new QuestData.Transition { LocalID = 20, Conditions = { On(EventID.DialogueOptionSelected, 21, "long_answer") } },
            },
            Options =
            {
                new QuestData.Option
                {
                    ID = 70,
                    LocalID = 22,
                    TransitionID = 20,
                    Key = "long_answer",
                    ShortKey = "short",
                    AvailabilityConditions = { On(EventID.QuestHasStage, 23, "655", ConditionTypeEnum.Less, 40) },
                    VisibilityConditions = { On(EventID.BattleWin, 24), On(EventID.LocationEntered, 25, "location_coast") },
                },
            },
        },
        [NodeTypeEnum.Random] = new()
        {
            Transitions = { new QuestData.Transition { LocalID = 20, Conditions = { On(EventID.RandomChecked, 21) } } },
            Entities = { Count("1", 30, 22), Count("20", 70, 23) },
        },
        [NodeTypeEnum.AddItems] = new() { Entities = { Count("scrap", 80, 20), Count("rope", 1, 21) } },
        [NodeTypeEnum.ConsumeItems] = new() { Entities = { Count("scrap", 80, 20) } },
        [NodeTypeEnum.GiveItems] = new() { Entities = { Count("scrap", 80, 20) } },
        [NodeTypeEnum.GiveBlueprint] = new() { Entities = { Count("drawing_rope", 1, 20) } },
        [NodeTypeEnum.GiveOffer] = new() { Entities = { Count("offer_rope", 1, 20) } },
        [NodeTypeEnum.Battle] = new() { EntityID = "squad_gate", EntityKey = "background_gate", EntityDescription = "enrage_gate" },
        [NodeTypeEnum.BattleGen] = new() { Count = 2, EntityKey = "background_gate", EntityDescription = "enrage_gate" },
        [NodeTypeEnum.GotoLocation] = new() { EntityID = "location_coast", PositionsCount = 1, Positions = { Cell(0, 4, 7) } },
        [NodeTypeEnum.EnemyStats] = new() { EntityID = "squad_gate", Count = 50 },
        [NodeTypeEnum.ChangeHp] = new() { Count = -20 },
        [NodeTypeEnum.AddSpawn] = new()
        {
            EntityID = "chip_gate",
            EntityKey = "location_coast",
            EntityDescription = "behaviour_idle",
            Count = (int)SpawnTypeEnum.Interactive,
            Flags = { "SpawnImmediate", "Impassible" },
            PositionsCount = 2,
            Positions = { Cell(3, 4, 7), Cell(1, 5, 8), Cell(2, -1, 0) },
        },
        [NodeTypeEnum.RemoveSpawn] = new() { EntityID = "15" },
        [NodeTypeEnum.ChangeQuestlog] = new() { EntityID = "location_coast", EntityKey = "title", EntityDescription = "description" },
        [NodeTypeEnum.AddWorkers] = new() { Entities = { Count("Metal", 2, 20) } },
        [NodeTypeEnum.UnlockMissions] = new(),
        [NodeTypeEnum.UnlockBuilding] = new() { EntityID = "Warehouse" },
        [NodeTypeEnum.UnlockLocation] = new() { EntityID = "location_coast", Count = (int)(LocationFlag.Lock | LocationFlag.Visible) },
        [NodeTypeEnum.Notification] = new(),
        [NodeTypeEnum.Root] = new(),
    };

    [Fact]
    public async Task All_fields_of_all_node_types_are_saved_and_loaded()
    {
        Assert.Equal(Enum.GetValues<NodeTypeEnum>(), Kinds.Keys.Order());
        var project = new QuestData.Project
        {
            Events =
            {
                new QuestData.Event { LocalID = 15, Name = "is_night", Type = (int)EventTypeEnum.Bool },
                new QuestData.Event { LocalID = 16, ID = 40, Name = "level_of", Type = (int)EventTypeEnum.Float, IdRequired = true },
            },
            Quests =
            {
                new QuestData.Quest
                {
                    ID = 50,
                    LocalID = 4700,
                    Name = "All",
                    AppearInLog = true,
                    Hidden = true,
                    TitleKey = "title",
                    DescriptionKey = "description",
                    LocationKey = "location",
                    Nodes = { Kinds.Select(kind => Complete(kind.Key, kind.Value)) },
                },
            },
        };
        using var folder = new ProjectFolder();
        await Storage.WriteAsync(folder.ProjectFile, project);

        using (TestEditor editor = folder.StartEditor()) editor.Save();

        Assert.Equal(project, QuestData.Project.Parser.ParseJson(folder.Project));
    }

    /// <summary>Adds the common fields, including a transition with conditions for all types of events.</summary>
    private static QuestData.Node Complete(NodeTypeEnum kind, QuestData.Node node)
    {
        node.ID = 900 + (int)kind;
        node.LocalID = 1 + (uint)kind;
        node.Type = (int)kind;
        node.Stage = 10 * (int)kind;
        node.Name = $"{kind}";
        node.ReadOnly = true;
        node.Legacy = true;
        node.Transitions.Insert(0, new QuestData.Transition
        {
            ID = 60,
            LocalID = 1,
            TargetNodeID = 2,
            Conditions =
            {
                On(EventID.InteractiveReached, 2, "chip_gate"),
                On(EventID.QuestHasStage, 3, "655", ConditionTypeEnum.MoreOrEqual, 20),
                new QuestData.Condition { ID = 61, LocalID = 4, EventID = 15, Type = (int)ConditionTypeEnum.False },
                new QuestData.Condition
                {
                    LocalID = 5, EventID = 16, EntityID = "medic", Type = (int)ConditionTypeEnum.NonEqual, Value = 0.7f,
                },
                new QuestData.Condition { LocalID = 6 },
            },
        });
        return node;
    }

    private static QuestData.Condition On(
        IdInfo @event, uint localID, string entity = "", ConditionTypeEnum type = ConditionTypeEnum.True, float value = 0) => new()
        {
            EventID = @event.LocalID,
            LocalID = localID,
            EntityID = entity,
            Action = type == ConditionTypeEnum.True,
            Type = (int)type,
            Value = value,
        };

    private static QuestData.Entity Count(string key, int count, uint localID) => new() { Key = key, Count = count, LocalID = localID };

    private static QuestData.Position Cell(int index, int x, int y) => new() { Index = index, X = x, Y = y };
}
