using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestLog;

/// <summary>The page with the current quests, grouped by location.</summary>
public sealed class QuestLogWindowView : BaseBindableBehaviour
{
    private readonly Dictionary<string, QuestLogLocationGroupView> groups = [];
    private readonly Dictionary<int, QuestLogItemView> cards = [];

    private TextLabel noOneQuestLogLabel = null!;
    private QuestLogLocationGroupView groupTemplate = null!;

    [SetByCode]
    private IQuestLogWindowViewModel viewModel = null!;

    [Inject]
    public void Initialize(IQuestLogWindowViewModel viewModel)
    {
        this.viewModel = viewModel;
        BindText(noOneQuestLogLabel, "questlog_empty");
        BindItems(viewModel.Quests, Add, quest => Remove(quest.ID));
        Bind(viewModel.FavoriteQuestId, _ => ShowFavorite());
    }

    private void Add(IQuestLogItemViewModel quest)
    {
        string location = quest.LocationKey.Value;
        if (!groups.TryGetValue(location, out QuestLogLocationGroupView? group))
        {
            group = groups[location] = groupTemplate.Clone();
            group.Initialize(location);
        }

        cards[quest.ID] = group.Add(quest, viewModel.ChangeFavorite, () => Move(quest));
        ShowFavorite();
    }

    /// <summary>Removes a quest by its id alone, because its location may have changed in the frame in which it ended.</summary>
    private void Remove(int id)
    {
        if (!cards.Remove(id, out QuestLogItemView? card)) return;

        card.Owner.DestroyNow();
        foreach ((string location, QuestLogLocationGroupView group) in groups.Where(entry => entry.Value.IsEmpty).ToArray())
        {
            groups.Remove(location);
            group.Owner.DestroyNow();
        }

        ShowFavorite();
    }

    private void Move(IQuestLogItemViewModel quest)
    {
        Remove(quest.ID);
        Add(quest);
    }

    private void ShowFavorite()
    {
        noOneQuestLogLabel.Enabled = cards.Count == 0;
        foreach ((int id, QuestLogItemView card) in cards) card.SetFavorite(id == viewModel.FavoriteQuestId.Value);
    }
}
