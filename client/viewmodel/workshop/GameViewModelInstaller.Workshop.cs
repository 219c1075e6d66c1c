/*
 * Registers the view-models of the workshop's windows in the container, each under the contracts
 * that it implements, so that constructors and views can ask for interfaces instead of classes.
 * Helpers that belong to one window, such as the amount slider or the rarity buttons, are created
 * by that window with new and have no binding here.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.UpgradePopup;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    /// <summary>
    /// A new workshop window needs its own line here, or the container has no binding for its
    /// interface.
    /// </summary>
    private void InstallWorkshop()
    {
        Bind<MainViewModel>().AsAllContracts();
        Bind<HubViewModel>().AsAllContracts();
        Bind<DrawingsViewModel>().AsAllContracts();
        Bind<BlacksmithInfoWindowViewModel>().AsAllContracts();
        Bind<WorkshopUpgradeWindowViewModel>().AsAllContracts();
        Bind<ItemCraftWindowViewModel>().AsAllContracts();
        Bind<EquipmentCraftWindowViewModel>().AsAllContracts();
        Bind<RaritySelectWindowViewModel>().AsAllContracts();
        Bind<ModSelectWindowViewModel>().AsAllContracts();
        Bind<ModInfoWindowViewModel>().AsAllContracts();
        Bind<CraftResultWindowViewModel>().AsAllContracts();
    }
}
