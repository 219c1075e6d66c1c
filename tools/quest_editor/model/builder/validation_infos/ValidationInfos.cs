namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>
/// Stores the validation results of each quest. The list object of a quest never changes, so views can observe it permanently.
/// </summary>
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
