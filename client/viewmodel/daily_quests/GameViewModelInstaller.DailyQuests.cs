using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallDailyQuests()
    {
        Bind<CombinedActivitiesWindowViewModel>().AsAllContracts();
        Bind<CombinedActivityDailyRewardsViewModel>().AsAllContracts();
        Bind<DailyQuestsWindowViewModel>().AsAllContracts();
        Bind<DailyRewardsDayViewModel>().AsAllContracts();
        Bind<DailyRewardsWeekViewModel>().AsAllContracts();
        Bind<DailyTaskListDayViewModel>().AsAllContracts();
        Bind<DailyTaskListWeekViewModel>().AsAllContracts();
    }
}
