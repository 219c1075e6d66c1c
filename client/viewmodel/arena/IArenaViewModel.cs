using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>The arena's own screen.</summary>
public interface IArenaViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IHeroPanelViewModel> HeroesSquad { get; }
    IReadOnlyModelItem<int> SquadPower { get; }
    IReadOnlyModelItem<RatingType> RatingType { get; }
    IReadOnlyModelItem<int> CurrentSeason { get; }
    IReadOnlyModelItem<int> Elo { get; }
    IReadOnlyModelItem<ILeague?> CurrentLeague { get; }
    IReadOnlyModelItem<ShowType> ShowType { get; }
    IReadOnlyModelItem<float> ShowValue { get; }
    IReadOnlyModelItem<IItemViewModel?> DailyRewardItem { get; }
    IReadOnlyModelItem<int> DailyWinsAmount { get; }
    IReadOnlyModelItem<int> DailyWinsNeeded { get; }
    IReadOnlyModelItem<bool> DailyRewardTaken { get; }
    ITimerViewModel DailyRewardTimer { get; }
    ITimerViewModel SeasonTimer { get; }
    IPriceItemViewModel EntryPrice { get; }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IButtonViewModel StartBattleButton { get; }

    /// <summary>Looks for an opponent, or else leads to whatever is lacking.</summary>
    void StartBattle();

    void Close();

    void OpenShop();

    void OpenLeaderboardSuccess();

    void OpenLeaderboardFailed();

    void ToRenamePlayerWindow();
}
