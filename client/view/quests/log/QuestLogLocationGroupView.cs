using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestLog;

/// <summary>Shows the quests of one location below its name.</summary>
public sealed class QuestLogLocationGroupView : BaseBindableBehaviour
{
    private TextLabel label = null!;
    private QuestLogItemView questTemplate = null!;

    public bool IsEmpty => !Owner.GetAllInChildren<QuestLogItemView>().Any();

    public void Initialize(string locationKey) => BindText(label, locationKey);

    public QuestLogItemView Add(IQuestLogItemViewModel quest, Action<int> follow, Action onMoved) =>
        questTemplate.Clone(card => card.Initialize(quest, follow, onMoved));
}
