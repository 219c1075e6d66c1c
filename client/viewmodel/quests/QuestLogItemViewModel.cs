/*
 * Presents one quest of the log to the view. The texts are the model's own observable items passed
 * through, while the reward is converted here into a list of cells and rebuilt whenever the model
 * reports a change. QuestLogWindowViewModel creates one entry for each log in the model.
 */
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.CellContent;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IQuestLogItemViewModel
{
    int ID { get; }
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> DescriptionKey { get; }
    IReadOnlyModelItem<string> LocationKey { get; }
    IReadOnlyModelItem<List<ICellContentBaseViewModel>> Reward { get; }
    INewNotificationViewModel QuestNewNotification { get; }

    /// <summary>Marks the entry as seen, which removes its "new" badge.</summary>
    void DisableNotification();
}

/// <summary>View-model of an entry in the quest log, with the reward of the quest.</summary>
public sealed class QuestLogItemViewModel : BaseBindable, IQuestLogItemViewModel
{
    private readonly IQuestLog log;
    private readonly INewNotificationProvider markers;
    private readonly ModelItem<List<ICellContentBaseViewModel>> reward = new([]);

    public QuestLogItemViewModel(IQuestLog log, INewNotificationProvider markers)
    {
        this.log = log;
        this.markers = markers;
        // The predicate accepts just the key of this log, so a marker for another quest does not
        // light this badge.
        QuestNewNotification = Own(new NewNotificationViewModel(markers, log.EntityType, predicate: key => key == log.EntityKey));
        // The model's event holds a reference to this object, so the handler must be removed on
        // unbind. Otherwise a longer-lived log would keep the entry in memory and go on rebuilding
        // its reward.
        log.OnRewardChanged += ShowReward;
        OnUnbind(() => log.OnRewardChanged -= ShowReward);
        // The event reports only later changes, so this first call fills the list that starts out
        // empty.
        ShowReward();
    }

    public int ID => log.ID;
    public IReadOnlyModelItem<string> TitleKey => log.TitleKey;
    public IReadOnlyModelItem<string> DescriptionKey => log.DescriptionKey;
    public IReadOnlyModelItem<string> LocationKey => log.LocationKey;
    public IReadOnlyModelItem<List<ICellContentBaseViewModel>> Reward => reward;
    public INewNotificationViewModel QuestNewNotification { get; }

    public void DisableNotification() => markers.SetEntityDisplayed(log);

    /// <summary>
    /// Sets a new list instead of editing the old one, with items first, then currencies, then
    /// resources. Two items, one currency and one resource give four cells in that order.
    /// </summary>
    private void ShowReward() => reward.Set(
    [
        .. log.Items.Select(item => ItemViewModelFactory.Create(item)),
        .. log.Currencies.Select(money => new CurrencyCellContentViewModel(money.Key, money.Value)),
        .. log.Resources.Select(stock => new ResourceCellContentViewModel(stock.Key, (int)stock.Value, RarityEnum.None)),
    ]);
}
