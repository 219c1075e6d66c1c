using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Leaderboard;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallArena()
    {
        Bind<ArenaViewModel>().AsAllContracts();
        Bind<BattleQueueViewModel>().AsAllContracts();
        Bind<ArenaConfirmViewModel>().AsAllContracts();
        Bind<PvPEnergyViewModel>().AsAllContracts();
        Bind<InputPlayerNameViewModel>().AsAllContracts();
        Bind<Calibration>().AsAllContracts();
        Bind<BattleResult>().AsAllContracts();
        Bind<Arena.ShopViewModel>().AsAllContracts();
        Bind<ArenaShopRefreshPanelViewModel>().AsAllContracts();
        Bind<GlobalLeaderboardViewModel>().AsAllContracts();
        Bind<CurrentLeaderboardViewModel>().AsAllContracts();
    }
}
