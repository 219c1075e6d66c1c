/*
 * Answers questions about quest stages from one server update, which is condensed into a
 * dictionary when the object is created.
 */
namespace Brassfold.Cinderlot.Model.Quests;

public interface IQuestStages
{
    bool HasStage(int questID);
    bool HasStageComplete(int questID, int stage);
    bool HasStageExact(int questID, int stage);
}

/// <summary>The highest stage of each quest in an update from the server.</summary>
public sealed class QuestStages(Msg.QuestsResponse quests) : IQuestStages
{
    /// <summary>
    /// Both sources may name the same quest, and grouping keeps ToDictionary from failing on the
    /// duplicate. Quest 4 with current stage 2 and an additional entry of 5 is stored as 5.
    /// </summary>
    private readonly Dictionary<int, int> stages = quests.Quests
        .Select(quest => KeyValuePair.Create(quest.ID, quest.Current))
        .Concat(quests.AdditionalStageInfo)
        .GroupBy(entry => entry.Key, entry => entry.Value)
        .ToDictionary(entry => entry.Key, entry => entry.Max());

    public bool HasStage(int questID) => stages.ContainsKey(questID);

    public bool HasStageComplete(int questID, int stage) => stages.TryGetValue(questID, out int reached) && reached >= stage;

    public bool HasStageExact(int questID, int stage) => stages.TryGetValue(questID, out int reached) && reached == stage;
}
