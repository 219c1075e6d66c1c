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

        // No view asks for it, but every reward passes through it.
        Bind<RewardViewModel>().AsSelf().AtStart();
    }
}
