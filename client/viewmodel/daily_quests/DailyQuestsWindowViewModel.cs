using Brassfold.Cinderlot.Model.DailyQuests;

namespace Brassfold.Cinderlot.ViewModel.DailyQuests;

public interface IDailyQuestsWindowViewModel
{
    /// <summary>Raised when the player clicks a chest that is not ready. The window then shows or hides its contents.</summary>
    event Action<IDailyChestViewModel> OnShowReward;

    IReadOnlyModelItem<DailyGroupEnum> Tab { get; }

    void OnTabClick(DailyGroupEnum group);
    void OnClickChest(IDailyChestViewModel chest, DailyGroupEnum group);
}

/// <summary>View-model of the tab with daily and weekly tasks.</summary>
public sealed class DailyQuestsWindowViewModel(IDailyQuestsModel model) : IDailyQuestsWindowViewModel
{
    private readonly ModelItem<DailyGroupEnum> tab = new(DailyGroupEnum.daily);

    public event Action<IDailyChestViewModel>? OnShowReward;

    public IReadOnlyModelItem<DailyGroupEnum> Tab => tab;

    public void OnTabClick(DailyGroupEnum group) => tab.Set(group);

    public void OnClickChest(IDailyChestViewModel chest, DailyGroupEnum group)
    {
        if (chest.State == DailyChestStateEnum.Ready) model.ConsumeRewards(group);
        else OnShowReward?.Invoke(chest);
    }
}
