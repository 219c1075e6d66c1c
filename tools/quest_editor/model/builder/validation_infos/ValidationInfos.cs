namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Findings by quest. A quest keeps its list for good, so whoever follows it sees the next validation, too.</summary>
internal sealed class ValidationInfos
{
    private readonly Dictionary<ushort, ModelItemList<IValidationInfo>> quests = [];

    public ModelItemList<IValidationInfo> GetQuestInfos(ushort id)
    {
        if (!quests.TryGetValue(id, out ModelItemList<IValidationInfo>? infos)) quests.Add(id, infos = []);
        return infos;
    }

    public void Add(IValidationInfo item) => GetQuestInfos(item.QuestID).Add(item);

    public void Clear()
    {
        foreach (ModelItemList<IValidationInfo> infos in quests.Values) infos.ClearCollection();
    }
}
