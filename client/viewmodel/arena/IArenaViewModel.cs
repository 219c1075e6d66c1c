using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>View-model of the arena's main screen, with the player's rating, squad and daily reward.</summary>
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

    /// <summary>View-model of the button that starts the search for an opponent.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IButtonViewModel StartBattleButton { get; }

    /// <summary>
    /// Starts the search for an opponent. If the squad is incomplete, shows a message instead. If the player lacks energy, offers a refill.
    /// </summary>
    void StartBattle();

    void Close();

    void OpenShop();

    void OpenLeaderboardSuccess();

    void OpenLeaderboardFailed();

    void ToRenamePlayerWindow();
}
