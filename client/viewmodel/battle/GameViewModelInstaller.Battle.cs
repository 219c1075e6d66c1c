using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallBattle()
    {
        Bind<BattleViewModel>().AsAllContracts();
        Bind<HeroesSquadViewModel>().AsAllContracts();
        Bind<MonsterSquadViewModel>().AsAllContracts();
        Bind<StepQueueViewModel>().AsAllContracts();
        Bind<SkillsPanelViewModel>().AsAllContracts();
        Bind<SkillPopupViewModel>().AsAllContracts();
        Bind<CharInfoViewModel>().AsSelf().AsAllContracts();
        Bind<DuskViewModel>().AsSelf().AsAllContracts();
        Bind<VictoryViewModel>().AsAllContracts();
        Bind<DefeatViewModel>().AsAllContracts();

        Bind<BattleAnalyzerViewModel>().AsAllContracts();
        Bind<BuyBattleAnalyzerViewModel>().AsAllContracts();
    }
}
