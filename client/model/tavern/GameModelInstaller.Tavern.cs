using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallTavern()
    {
        Bind<TavernModel>().AsAllContracts();
        Bind<TavernRecrutingModel>().AsAllContracts();
        Bind<TavernUpgradeModel>().AsAllContracts();
        Bind<HeroInfoModel>().AsAllContracts();
        Bind<SkillInfoModel>().AsAllContracts();
        Bind<PromoteHeroModel>().AsAllContracts();
        Bind<TacticsModel>().AsAllContracts();
        Bind<SelectHeroesPanel>().AsAllContracts().AsSelf();
    }
}
