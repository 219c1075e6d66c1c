using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// Selects the quest that the map shows: the followed quest if it continues in this location, otherwise the first one that does.
/// </summary>
internal sealed class LocalQuest : BaseBindable
{
    private readonly IQuestManager quests;
    private readonly IMapModel map;
    private readonly INewNotificationProvider markers;
    private readonly BindingGroup logBindings;
    private readonly OwnedItem<QuestLogItemViewModel> entry;
    private IQuestLog? shown;

    public LocalQuest(IQuestManager quests, IMapModel map, INewNotificationProvider markers)
    {
        this.quests = quests;
        this.map = map;
        this.markers = markers;
        logBindings = Own(new BindingGroup());
        entry = Own(new OwnedItem<QuestLogItemViewModel>());
        BindWithoutArgument(quests.FavoriteQuestId, Choose, invokeOnStart: false);
        BindWithoutArgument(map.CurrentLocation, Choose, invokeOnStart: false);

        // Select the displayed quest again when the location of a quest changes, because its next stage may be in the current location.
        BindToChangeCollection(quests.Logs, logs =>
        {
            logBindings.Dispose();
            logBindings.FollowAll(logs.Select(log => log.LocationKey), Choose);
        });
    }

    public IReadOnlyModelItem<IQuestLogItemViewModel?> Entry => entry;

    private void Choose()
    {
        IQuestLog[] localQuests = [.. quests.Logs.Where(log => log.LocationKey.Value == map.CurrentLocation.Value?.Key)];
        IQuestLog? chosen = Array.Find(localQuests, log => log.ID == quests.FavoriteQuestId.Value) ?? localQuests.FirstOrDefault();
        if (chosen == shown) return;

        shown = chosen;
        entry.Set(chosen is null ? null : new QuestLogItemViewModel(chosen, markers));
    }
}
