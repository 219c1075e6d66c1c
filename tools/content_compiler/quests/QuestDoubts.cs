using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Quests;
using Data;
using Predicates = Brassfold.Cinderlot.Lib.Storage.Quests.Predicates;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds what a quest may do, though hardly any designer means it.</summary>
internal sealed class QuestDoubts(QuestSource source, IReadOnlyList<TextRow> texts)
{
    /// <summary>Two lines of a button.</summary>
    private const int LongestAnswer = 100;

    private readonly Quest[] visible = [.. source.Project.Quests.Where(quest => !quest.Hidden)];

    private readonly ILookup<string, TextRow> byKey = texts.ToLookup(text => text.Key);

    public IEnumerable<Mistake> Check() =>
        from quest in visible
        from node in quest.Nodes
        from text in Check(quest, node)
        select source.At(node, $"quest {quest.LocalID}, node {node.LocalID}: {text.Trim()}") with { IsHarmless = true };

    private IEnumerable<string> Check(Quest quest, Node node) => node.Kind switch
    {
        NodeTypeEnum.Menu => CheckAnswers(node),
        NodeTypeEnum.AddItems or NodeTypeEnum.GiveItems or NodeTypeEnum.ConsumeItems =>
            node.Entities.Select(entity => ValidationHelper.DoubtAmount(entity.Key, entity.Count)).OfType<string>(),
        NodeTypeEnum.AddSpawn => CheckCells(quest, node),
        NodeTypeEnum.Random when node.Entities.All(weight => weight.Count <= 0) =>
            ["all its weights are 0, so the first way is always taken: give each way its share"],
        _ => [],
    };

    private IEnumerable<string> CheckAnswers(Node talk)
    {
        if (talk.Options.Count > 0 && MayHideAll(talk.Options))
            yield return "the player is locked in when all answers are hidden: give one of them no visibility conditions";

        foreach (string key in talk.Options.Select(option => option.ShortKey != "" ? option.ShortKey : option.Key))
        {
            int letters = byKey[key].Select(text => Math.Max(text.English.Length, text.Russian.Length)).FirstOrDefault();
            if (letters > LongestAnswer)
                yield return $"the answer {key} has {letters} letters, and its button holds {LongestAnswer}";
        }
    }

    /// <summary>Answers that ask for one fact alone may share out all its values, as "at least 5" and "less than 5" do.</summary>
    private static bool MayHideAll(IReadOnlyList<Option> answers)
    {
        static bool Holds(Condition condition, float value) =>
            Enum.IsDefined((ConditionTypeEnum)condition.Type)
            && Predicates.Of((ConditionTypeEnum)condition.Type)(condition.Value, value);

        return answers.All(answer => answer.VisibilityConditions.Count > 0)
            && !answers.Where(answer => answer.VisibilityConditions.Count == 1)
                .Select(answer => answer.VisibilityConditions[0])
                .GroupBy(condition => (condition.EventID, condition.EntityID))
                .Any(fact => fact.SelectMany(condition => new[] { condition.Value - 1, condition.Value, condition.Value + 1 })
                    .All(value => fact.Any(condition => Holds(condition, value))));
    }

    /// <summary>Only one of two marks on a cell opens. A quest that waits for a stage of the other comes after it.</summary>
    private IEnumerable<string> CheckCells(Quest quest, Node spawn) =>
        from other in visible
        where other.LocalID < quest.LocalID && !WaitsFor(quest, other) && !WaitsFor(other, quest)
        from mark in other.Nodes
        where mark.Kind == NodeTypeEnum.AddSpawn && mark.EntityKey == spawn.EntityKey
        from cell in mark.Positions
        where spawn.Positions.Any(position => (position.X, position.Y) == (cell.X, cell.Y))
        select $"quest {other.LocalID}, node {mark.LocalID} marks the cell ({cell.X},{cell.Y}) too, and only one opens: choose another";

    private static bool WaitsFor(Quest quest, Quest other) =>
        quest.Nodes.SelectMany(node => node.AllConditions)
            .Any(condition => condition.WaitsFor(EventID.QuestHasStage) && condition.EntityID == $"{other.LocalID}");
}
