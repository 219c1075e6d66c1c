/*
 * Builds quest graphs as protobuf messages from short step texts, so that tests can run quests
 * without the real story. Project turns the scripts into quests, and Quest cuts a script at its
 * semicolons, has Node create the node for a step and links it to the node before it. The links
 * are transitions, whose conditions come from the step's own words or from the dialogue options of
 * the preceding node. Option and Condition parse the small notation inside a word. Nothing is kept
 * between calls, so the result depends only on the scripts and their order.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>Creates small test quests from a short text, such as "on town; talk yes pay?Soft>=20; give Soft=5; exit".</summary>
/// <remarks>
/// Quests are numbered from 1, unless they begin with a number such as "3001:". The root is node 0, and the steps are the nodes 1, 2, ...
/// with the stages 10, 20, ... "#14" and "@95" give a step another ID and stage. "on" is a simple node that is entered when its condition
/// is met. "back 2" returns to an earlier node. Cars must stop at a "mark", but can pass a "chip". The condition after "!" determines
/// whether a dialogue option is visible, and the condition after "?" whether it can be selected.
/// </remarks>
internal static partial class QuestScript
{
    public static QuestData.Project Project(params IEnumerable<string> scripts) => new() { Quests = { scripts.Select(Quest) } };

    /// <summary>
    /// The index counts the numbered scripts too: after "3001:...", an unnumbered second script
    /// becomes quest 2, not 1.
    /// </summary>
    private static QuestData.Quest Quest(string script, int index)
    {
        Match numbered = Regex.Match(script, @"^(\d+):");
        var quest = new QuestData.Quest
        {
            LocalID = numbered.Success ? uint.Parse(numbered.Groups[1].Value, CultureInfo.InvariantCulture) : (uint)index + 1,
            AppearInLog = true,
            TitleKey = "title",
            DescriptionKey = "first",
            Nodes = { new QuestData.Node() },
        };

        // A failed match has length 0, so an unnumbered script is read from its start. Empty steps
        // are not removed, and the word filter below reads the first character of each word. A
        // trailing semicolon or a double space therefore throws.
        foreach (string step in script[numbered.Length..].Split(';', StringSplitOptions.TrimEntries))
        {
            // Drops the marks, so that they can stand anywhere without shifting the arguments:
            // "give #14 Soft=5" yields "give" and "Soft=5".
            string[] words = [.. step.Split(' ').Where(word => word[0] is not ('#' or '@'))];
            // Must be read before the new node is added, because the last node in the list is the
            // one to link from.
            QuestData.Node previous = quest.Nodes[^1];
            QuestData.Node node = Node(words[0], words[1..]);
            // The root is already in the list, so the count is 1 for the first step, which gives
            // ID 1 and stage 10.
            node.LocalID = (uint)(Marked('#') ?? quest.Nodes.Count);
            node.Stage = Marked('@') ?? 10 * quest.Nodes.Count;
            quest.Nodes.Add(node);

            // Each inner array becomes one transition, whose conditions are its elements. "on a b"
            // gives one transition with two conditions. After "talk yes no", another step gets two
            // transitions to the same node, one per answer. Otherwise a single transition without
            // conditions remains.
            IEnumerable<QuestData.Condition[]> conditions = words[0] is "on" or "ring" ? [[.. words[1..].Select(Condition)]]
                : previous.Options.Count > 0 ? previous.Options.Select(option => new[] { Condition($"answer:{option.Key}") })
                : [[]];
            // "back" names a node ID, so a node marked "#14" is reached with "back 14". The link
            // bypasses the node just created, which still takes up a number and is the one that
            // the next step continues from.
            uint target = words[0] == "back" ? (uint)Number(words[1]) : node.LocalID;
            previous.Transitions.Add(conditions.Select(all => new QuestData.Transition { TargetNodeID = target, Conditions = { all } }));

            // The cast to a nullable integer makes a missing mark null instead of 0, so that the
            // defaults above apply.
            int? Marked(char mark) =>
                step.Split(' ').Where(word => word[0] == mark).Select(word => (int?)Number(word[1..])).FirstOrDefault();
        }

        return quest;
    }

    /// <summary>
    /// The words are the arguments by position, without the verb. For "chip", "mark" and
    /// "monsters", all words after the second are cells, so "chip a b 1,2 3,4" has two positions.
    /// </summary>
    private static QuestData.Node Node(string verb, string[] words) => verb switch
    {
        "on" or "back" => Of(NodeTypeEnum.Elementary, new()),
        "ring" => Of(NodeTypeEnum.Notification, new()),
        "exit" => Of(NodeTypeEnum.Exit, new()),
        "talk" => Of(NodeTypeEnum.Menu, new() { EntityKey = "line", EntityID = "npc", Options = { words.Select(Option) } }),
        "fight" => Of(NodeTypeEnum.Battle, new() { EntityID = words[0], EntityDescription = "Map" }),
        "ambush" => Of(NodeTypeEnum.BattleGen, new() { Count = Number(words[0]), EntityKey = "night", EntityDescription = "Map" }),
        "give" => Listing(NodeTypeEnum.GiveItems, words),
        "take" => Listing(NodeTypeEnum.ConsumeItems, words),
        "promise" => Listing(NodeTypeEnum.AddItems, words),
        "teach" => Listing(NodeTypeEnum.GiveBlueprint, words),
        "offer" => Listing(NodeTypeEnum.GiveOffer, words),
        "hire" => Listing(NodeTypeEnum.AddWorkers, words),
        "health" => Of(NodeTypeEnum.ChangeHp, new() { Count = Number(words[0]) }),
        "log" => Of(NodeTypeEnum.ChangeQuestlog, new() { EntityDescription = words[0] }),
        "build" => Of(NodeTypeEnum.UnlockBuilding, new() { EntityID = words[0] }),
        "open" => Of(NodeTypeEnum.UnlockLocation, new() { EntityID = words[0], Count = 9 }),
        "lock" => Of(NodeTypeEnum.UnlockLocation, new() { EntityID = words[0], Count = 6 }),
        "goto" => Of(NodeTypeEnum.GotoLocation, new() { EntityID = words[0], Positions = { Cell(words[1]) } }),
        "unspawn" => Of(NodeTypeEnum.RemoveSpawn, new() { EntityID = words[0] }),
        "chip" or "mark" or "monsters" => Of(NodeTypeEnum.AddSpawn, new()
        {
            EntityID = words[0],
            EntityKey = words[1],
            Count = (int)(verb == "monsters" ? SpawnTypeEnum.Enemy : SpawnTypeEnum.Interactive),
            Flags = { verb == "mark" ? ["SpawnImmediate", "Impassible"] : ["SpawnImmediate"] },
            Positions = { words[2..].Select(Cell) },
            PositionsCount = words.Length - 2,
        }),
        _ => throw new ArgumentException($"Unknown step {verb}"),
    };

    private static QuestData.Node Of(NodeTypeEnum type, QuestData.Node node)
    {
        node.Type = (int)type;
        return node;
    }

    /// <summary>
    /// Every word needs the form key=number, since a word without "=" has no second part and
    /// throws.
    /// </summary>
    private static QuestData.Node Listing(NodeTypeEnum type, string[] words) => Of(type, new()
    {
        Entities = { from word in words let pair = word.Split('=') select new QuestData.Entity { Key = pair[0], Count = Number(pair[1]) } },
    });

    private static QuestData.Option Option(string word, int index)
    {
        // The first part is the key and the rest are conditions: "pay?Soft>=20" gives "pay" and
        // "Soft>=20". A plain "yes" leaves no conditions to add.
        string[] parts = word.Split('?', '!');
        var option = new QuestData.Option { Key = parts[0], LocalID = (uint)index + 1 };
        (word.Contains('?') ? option.AvailabilityConditions : option.VisibilityConditions).Add(parts[1..].Select(Condition));
        return option;
    }

    /// <summary>
    /// Parses an event such as "reach:chip", a comparison such as "stage:1>=20", or a required amount such as "Soft&lt;5".
    /// </summary>
    private static QuestData.Condition Condition(string word)
    {
        // "stage:1>=20" splits into fact "stage", id "1", sign ">=" and value "20".
        GroupCollection parts = ConditionPattern().Match(word).Groups;
        // A word that is not listed here is taken as an item key, so "Soft<5" asks for fewer than
        // 5 of the item "Soft".
        IdInfo? fact = parts["fact"].Value switch
        {
            "town" => EventID.DowntownEntered,
            "answer" => EventID.DialogueOptionSelected,
            "reach" => EventID.InteractiveReached,
            "enter" => EventID.LocationEntered,
            "picked" => EventID.QuestActivated,
            "win" => EventID.BattleWin,
            "lose" => EventID.BattleLost,
            "stage" => EventID.QuestHasStage,
            "heroes" => EventID.CharactersMatchRarity,
            "stat" => EventID.MercenaryStatReq,
            "power" => EventID.SquadPowerCheck,
            _ => null,
        };
        // Without a value, as in "reach:chip", the condition is an action with value 0, and the
        // missing sign falls to MoreOrEqual.
        return new QuestData.Condition
        {
            EventID = (fact ?? EventID.PlayerHasItem).LocalID,
            EntityID = parts[fact is null ? "fact" : "id"].Value,
            Action = !parts["value"].Success,
            Type = (int)(parts["sign"].Value == "<" ? ConditionTypeEnum.Less : ConditionTypeEnum.MoreOrEqual),
            Value = parts["value"].Success ? Number(parts["value"].Value) : 0,
        };
    }

    private static QuestData.Position Cell(string word) => new() { X = Number(word.Split(',')[0]), Y = Number(word.Split(',')[1]) };

    /// <summary>
    /// The invariant culture keeps scripts independent of the machine's settings. A leading minus
    /// is accepted, as in "health -20", although condition values allow only digits.
    /// </summary>
    private static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>
    /// Sign and value are optional only together, and the anchors require the whole word to fit.
    /// Names consist of letters, digits and underscores, which also applies to option keys, because
    /// Quest puts them into "answer:" conditions.
    /// </summary>
    [GeneratedRegex(@"^(?<fact>\w+)(:(?<id>\w+))?((?<sign>>=|<)(?<value>\d+))?$")]
    private static partial Regex ConditionPattern();
}
