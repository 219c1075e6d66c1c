/*
 * Registers the view-models of the reward window, of the animations that precede it and of the
 * added stats window. A new reward animation needs its own binding here to be available by its
 * interfaces.
 */
using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallReward()
    {
        Bind<CommonRewardCanvasViewModel>().AsAllContracts();
        Bind<ChestAnimationViewModel>().AsAllContracts();
        Bind<RecycleAnimationViewModel>().AsAllContracts();
        Bind<HardOfferAnimationViewModel>().AsAllContracts();
        Bind<SubscriptionAnimationViewModel>().AsAllContracts();
        Bind<AddedStatsViewModel>().AsAllContracts();

        // No view uses this view-model, but it must exist to show rewards.
        Bind<RewardViewModel>().AsSelf().AtStart();
    }
}
