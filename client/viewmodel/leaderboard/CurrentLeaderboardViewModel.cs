using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Leaderboard;
using Brassfold.Cinderlot.ViewModel.CellContent;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Leaderboard;

public interface ICurrentLeaderboardViewModel : ILeaderboardViewModel
{
    /// <summary>The reward that the player would get if the season ended now.</summary>
    IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>> Reward { get; }
}

/// <summary>View-model of the ranking of some members of the player's league. In a super league, it contains all ranked players.</summary>
public sealed class CurrentLeaderboardViewModel : LeaderboardViewModel<ICurrentLeaderboardState>, ICurrentLeaderboardViewModel
{
    private readonly ILeaderboardModel model;
    private readonly INestedStateMachine windows;
    private readonly IItemInfoModel itemInfo;
    private readonly ModelItem<IReadOnlyList<ICellContentBaseViewModel>> reward = new([]);

    public CurrentLeaderboardViewModel(
        ILeaderboardModel model, IArenaModel arena, INestedStateMachine windows, IItemInfoModel itemInfo, IPlayerInfoModel playerInfo)
        : base(LeaderboardType.Current, model, arena, windows, playerInfo)
    {
        this.model = model;
        this.windows = windows;
        this.itemInfo = itemInfo;
        ShowReward();
        model.OnRewardChanged += ShowReward;
        OnUnbind(() => model.OnRewardChanged -= ShowReward);
    }

    public IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>> Reward => reward;

    private void ShowReward() => reward.Set(
    [
        .. model.Reward.Select(item => ItemViewModelFactory.Create(item, () => OpenItemInfo(item))),
        .. model.CurrencyReward.Select(money => new CurrencyCellContentViewModel(money.Key, money.Value)),
    ]);

    private void OpenItemInfo(IItem item)
    {
        itemInfo.SetItemForDisplay(item);
        windows.Event(CurrentLeaderboardState.OpenItemInfo);
    }
}
