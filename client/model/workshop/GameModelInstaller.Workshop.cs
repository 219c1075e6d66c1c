using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallWorkshop()
    {
        Bind<WorkshopModel>().AsAllContracts();
        Bind<EquipmentCraftWindowModel>().AsAllContracts();
        Bind<CraftWindowModel>().AsAllContracts();
        Bind<RaritySelectWindowModel>().AsAllContracts();
        Bind<ModSelectWindowModel>().AsAllContracts();
        Bind<ModInfoWindowModel>().AsAllContracts();
        Bind<CraftResultWindowModel>().AsAllContracts();
        Bind<UpgradeCarWindowModel>().AsAllContracts();
        Bind<BlacksmithInfoWindowModel>().AsAllContracts();
    }
}
