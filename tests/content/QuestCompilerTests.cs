using System.Text;
using Cinderlot.ContentCompiler;

namespace Cinderlot.Content.Tests;

/// <summary>Makes one mistake at a time in a small valid quest.</summary>
public sealed class QuestCompilerTests
{
    // The nodes 1 to 6 begin on the lines 2 to 12, always two lines apart.
    private const string QuestFile = """
        { "Events": [{ "LocalID": 10 }, { "LocalID": 11 }, { "LocalID": 12, "Type": 2 }], "Quests": [{ "LocalID": 7, "Nodes": [
        { "LocalID": 1,
          "Transitions": [{ "TargetNodeID": 2, "Conditions": [{ "EventID": 10, "Action": true }] }] },
        { "LocalID": 2, "Type": 15, "Stage": 10, "EntityID": "bell", "EntityKey": "yard", "Positions": [{ "X": 2, "Y": 1 }],
          "PositionsCount":1, "Transitions":[{ "TargetNodeID":12, "Conditions":[{ "EventID": 2, "Action":true, "EntityID": "bell" }] }] },
        { "LocalID": 3, "Type": 3, "Stage": 10, "EntityID": "npc", "EntityKey": "line", "Options": [{ "Key": "yes" }],
          "Transitions": [{ "TargetNodeID": 4, "Conditions": [{ "EventID": 1, "Action": true, "EntityID": "yes" }] }] },
        { "LocalID": 4, "Type": 10, "Stage": 10, "EntityID": "squad", "Transitions": [{ "TargetNodeID": 5, "Conditions": [
          { "EventID": 7, "Action": true }] }, { "TargetNodeID": 2, "Conditions": [{ "EventID": 8, "Action": true }] }] },
        { "LocalID": 5, "Type": 16, "Stage": 20, "EntityID": "2",
          "Transitions": [{ "TargetNodeID": 6 }] },
        { "LocalID": 6, "Type": 1, "Stage": 30 },
        { "LocalID": 12, "Type": 2, "Stage": 10, "Transitions": [{ "TargetNodeID": 3 }] }] }, { "LocalID": 8, "Hidden": true, "Nodes": [{
          "LocalID": 1, "Type": 15, "EntityID": "gong" }] }] }
        """;

    private const string Move = """ "Type": 12, "Stage": 20, "EntityID": """;
    private const string Rock = """ "Positions": [{ "X": 3, "Y": 1 }]""";

    private static readonly Dictionary<string, byte[]> Files = new Dictionary<string, string>
    {
        ["NPCKeys.csv"] = "Key\nnpc",
        ["MonsterSquad.csv"] = "Key\nsquad\nbell",
        ["DungeonMobSquads.csv"] = "Key,ThreatLevel\nyard,High",
        ["QuestItems.csv"] = "Key,Category\nmedkit,Consumables",
        ["NPCQuest.csv"] = "QuestId\n8",
        ["LocalizationQuest.csv"] = $"Key,English,Russian\nline,Well?,Ну?\nyes,Yes,Да\nno,No,Нет\nspeech,{new string('a', 101)},Да",
    }.ToDictionary(file => file.Key, file => Encoding.UTF8.GetBytes(file.Value));

    [Fact]
    public void The_quest_compiler_reports_no_mistakes_for_a_valid_quest() => Assert.Empty(Compile(QuestFile));

    [Theory]
    [InlineData("\"Stage\": 20,", "\"Stage\": 20", 10, "invalid")]
    [InlineData("\"Stage\": 20,", "\"Stgae\": 20,", 10, "Stgae")]
    [InlineData("\"LocalID\": 7,", "\"LocalID\": 7, \"AppearInLog\": true,", 1, "appears in the log")]
    [InlineData("\"TargetNodeID\": 6", "\"TargetNodeID\": 9", 10, "the node 9 does not exist")]
    [InlineData("\"TargetNodeID\": 6", "\"TargetNodeID\": 9", 12, "no path leads here")]
    [InlineData("\"TargetNodeID\": 6", "\"TargetNodeID\": 9", 10, "to an exit")]
    [InlineData("\"TargetNodeID\": 6", "\"TargetNodeID\": 5", 10, "without waiting")]
    [InlineData("\"Stage\": 30", "\"Stage\": 15", 10, "lowers the stage")]
    [InlineData("\"TargetNodeID\":12", "\"TargetNodeID\":3", 4, "the game may skip the dialogue in node 3")]
    [InlineData("\"Key\": \"yes\"", "\"Key\": \"no\"", 6, "no transition follows the option \"no\"")]
    [InlineData("\"EventID\": 8", "\"EventID\": 7", 8, "one for a defeat")]
    [InlineData("\"EventID\": 2", "\"EventID\": 10", 8, "may be in town")]
    [InlineData("\"EventID\": 10, \"Action\": true", "\"EventID\": 10", 2, "Action must be true")]
    [InlineData("\"EventID\": 10", "\"EventID\": 12", 2, "Action must be false")]
    [InlineData("\"EventID\": 10", "\"EventID\": 13", 2, "create the event MercenaryStatReq")]
    [InlineData("\"EventID\": 10", "\"EventID\": 3", 2, "BattleEnded never happens")]
    [InlineData("\"EventID\": 10,", "\"EventID\": 4, \"EntityID\": \"7\", \"Type\": 9,", 2, "the comparison 9 does not exist")]
    [InlineData("\"EntityID\": \"bell\" }", "\"EntityID\": \"bel\" }", 4, "no visible quest places a marker \"bel\"")]
    [InlineData("\"EntityID\": \"bell\" }", "\"EntityID\": \"gong\" }", 4, "no visible quest places a marker \"gong\"")]
    [InlineData("\"EventID\": 10,", "\"EventID\": 11, \"EntityID\": \"8\",", 2, "no visible quest \"8\"")]
    [InlineData("\"EntityID\": \"2\"", "\"EntityID\": \"3\"", 10, "is not the ID of an AddSpawn node")]
    [InlineData("\"Type\": 16", "\"Type\": 20", 10, "\"2\" is not one of all, Manor, Bar")]
    [InlineData("\"Type\": 16", "\"Type\": 4", 10, "exactly one weight")]
    [InlineData("\"Type\": 16", """ "Type": 18, "Entities": [{ "Key": "Tent", "Count": 1 }]""", 10, "no building produces \"Tent\"")]
    [InlineData("\"Type\": 10,", "\"Type\": 11, \"Count\": 4,", 8, "the difficulty 4 does not exist")]
    [InlineData("\"Type\": 10,", "\"Type\": 11, \"Count\": 2,", 8, "in yard, which has no Medium squads")]
    [InlineData("\"Type\": 16, \"Stage\": 20, \"EntityID\": \"2\"", $"{Move} \"yard\", {Rock}", 10, "is not a free cell of yard")]
    [InlineData("\"Type\": 16, \"Stage\": 20, \"EntityID\": \"2\"", $"{Move} \"field\", {Rock}", 10, "field may be locked")]
    [InlineData("\"yard\"", "\"garden\"", 4, "no location \"garden\"")]
    [InlineData("\"X\": 2, \"Y\": 1", "\"X\": 3, \"Y\": 1", 4, "is not a free cell")]
    [InlineData("\"X\": 2, \"Y\": 1", "\"X\": 1, \"Y\": 2", 4, "is the exit")]
    [InlineData("\"X\": 2, \"Y\": 1", "\"X\": 4, \"Y\": 1", 4, "safe in yard.txt (line:column): 14:7")]
    [InlineData("\"npc\"", "\"npd\"", 6, "there is no \"npd\" in NPCKeys.csv. Is \"npc\" meant?")]
    [InlineData("\"line\"", "\"silence\"", 6, "there is no \"silence\" in texts")]
    [InlineData("\"squad\"", "\"sqad\"", 8, "there is no \"sqad\" in Squads.csv. Is \"squad\" meant?")]
    [InlineData("\"Type\": 16", "\"Type\": 6, \"Entities\": [{ \"Key\": \"medkt\", \"Count\": 1 }]", 10, "Is \"medkit\" meant?")]
    public void A_mistake_in_a_quest_file_is_reported_with_its_line(string right, string wrong, int line, string text) =>
        Assert.Contains(Compile(QuestFile.Replace(right, wrong)), mistake => mistake.Line == line && mistake.Text.Contains(text));

    [Theory]
    [InlineData(
        "\"Key\": \"yes\"",
        """ "Key": "yes", "VisibilityConditions": [{ "EventID": 12, "EntityID": "Soft", "Type": 5, "Value": 1 }]""",
        6, "cannot leave this dialogue")]
    [InlineData("\"EventID\": 10,", "\"EventID\": 4, \"EntityID\": \"7\", \"Type\": 5, \"Value\": 10,", 2, "never starts")]
    [InlineData("\"EventID\": 10,", "\"EventID\": 11, \"EntityID\": \"7\",", 1, "players cannot talk about quest 7 at the outpost")]
    [InlineData(
        "\"Hidden\": true, \"Nodes\": [{",
        """ "Nodes": [{ "Transitions": [{ "Conditions": [{ "EventID": 11, "EntityID": "8" }] }] }, {""",
        13, "Wait for it in a Notification node")]
    [InlineData("\"Key\": \"yes\"", """ "Key": "speech" """, 6, "has 101 characters")]
    [InlineData("\"Type\": 16", """ "Type": 6, "Entities": [{ "Key": "medkit", "Count": 5000 }]""", 10, "5,000 medkit is too much")]
    [InlineData("\"Type\": 16", """ "Type": 6, "Entities": [{ "Key": "Soft", "Count": 2000000000 }]""", 10, "2,000,000,000 Soft is too much")]
    [InlineData("\"Type\": 16", """ "Type": 6, "Entities": [{ "Key": "medkit", "Count": 2 }]""", 10, "it takes 2 medkit")]
    [InlineData("\"Type\": 16", """ "Type": 4, "Entities": [{ "Key": "0" }]""", 10, "all its weights are 0")]
    [InlineData("\"Type\": 16", "\"Type\": 13", 10, "EnemyStats has no effect")]
    [InlineData(
        "\"Hidden\": true, \"Nodes\": [{",
        """ "Nodes": [{ "EntityKey": "yard", "Positions": [{ "X": 2, "Y": 1 }],""", 13, "Choose another cell")]
    public void A_suspicious_value_in_a_quest_causes_a_warning(string right, string unintended, int line, string text) =>
        Assert.Contains(
            Compile(QuestFile.Replace(right, unintended)),
            mistake => mistake.IsWarning && mistake.Line == line && mistake.Text.Contains(text));

    [Theory]
    [InlineData("""{ "Transitions": [{ "Conditions": [{ "EventID": 11, "EntityID": "8" }] }, { "Conditions": [{ "EventID": 10 }] }] }""")]
    [InlineData("""{}, { "Type": 22, "Transitions": [{ "Conditions": [{ "EventID": 11, "EntityID": "8" }] }] }""")]
    public void A_side_quest_whose_Root_does_not_require_a_talk_causes_no_warning_about_it(string nodes) =>
        Assert.DoesNotContain(
            Compile(QuestFile.Replace("\"Hidden\": true, \"Nodes\": [{", "\"Nodes\": [" + nodes + ", {")),
            mistake => mistake.Text.Contains("players cannot talk about quest 8"));

    private static List<Mistake> Compile(string json)
    {
        var mistakes = new List<Mistake>();
        var locations = new Dictionary<string, Location?>
        {
            ["yard"] = LocationReader.Read("yard.txt", LocationCompilerTests.Yard, []),
            ["field"] = null,
        };
        if (QuestSource.Read("quests.json", Encoding.UTF8.GetBytes(json), mistakes) is { } source)
            mistakes.AddRange(new QuestChecker(source, locations, Files).Check());
        return mistakes;
    }
}
