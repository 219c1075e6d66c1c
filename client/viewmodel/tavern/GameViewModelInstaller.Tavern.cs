using Brassfold.Cinderlot.ViewModel.SkillInfo;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallTavern()
    {
        Bind<HeroesContainer>().AsAllContracts();
        Bind<TavernViewModel>().AsAllContracts();
        Bind<TavernFilterViewModel>().AsAllContracts();
        Bind<TavernUpgradeViewModel>().AsAllContracts();
        Bind<TavernRecrutingViewModel>().AsAllContracts();
        Bind<HirePopupViewModel>().AsAllContracts();
        Bind<ContractSelectPopupViewModel>().AsAllContracts();
        Bind<HeroInfoViewModel>().AsAllContracts();
        Bind<HeroStatsWindowViewModel>().AsAllContracts();
        Bind<EquipmentSelectViewModel>().AsAllContracts();
        Bind<PromoteHeroViewModel>().AsAllContracts();
        Bind<SkillInfoViewModel>().AsAllContracts();

        Bind<TacticsWindowViewModel>().AsAllContracts();
        Bind<SelectTacticWindowViewModel>().AsAllContracts();
        Bind<TacticsWindowAmountSelectViewModel>().AsAllContracts();
        Bind<TacticsWindowHealthSelectViewModel>().AsAllContracts();
        Bind<TacticsWindowPrioritySelectViewModel>().AsAllContracts();
        Bind<TacticsWindowSkillSelectViewModel>().AsAllContracts();
    }
}
