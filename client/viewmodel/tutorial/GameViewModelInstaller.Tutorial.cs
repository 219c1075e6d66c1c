/*
 * Registers the view-models of the tutorials with the container. InstallTutorials first binds the
 * common view-models, then passes each tutorial's own class to BindProvider. That method registers
 * the class under its own type, so that a view can request exactly this tutorial, and under
 * ITutorialProviderViewModel, which the tutorials share.
 */
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallTutorials()
    {
        // This and the next binding name an interface and its implementation, so that consumers
        // can depend on the interface alone.
        Bind<ITutorialViewModel, TutorialViewModel>();
        Bind<ITutorialOverlayViewModel, TutorialOverlayViewModel>();
        // This and the next class are bound only as themselves, so these bindings do not offer
        // them as ITutorialProviderViewModel.
        Bind<MessageTutorialViewModel>().AsSelf();
        Bind<SelectWindowTutorialViewModel>().AsSelf();

        // The type constraint makes the compiler reject a class here that does not implement
        // ITutorialProviderViewModel.
        BindProvider<ActiveMissionsTutorialViewModel>();
        BindProvider<ArenaTutorialViewModel>();
        // The spelling of this class name differs from the next one, so a text search for one does
        // not find the other.
        BindProvider<AvailableMisiionsTutorialSecondViewModel>();
        BindProvider<AvailableMissionsTutorialViewModel>();
        BindProvider<AvanpostTutorialViewModel>();
        BindProvider<BarTutorial2ViewModel>();
        BindProvider<BarTutorialViewModel>();
        BindProvider<BattleAnalyzerOnMapTutorialViewModel>();
        BindProvider<BattleAnalyzerTutorialViewModel>();
        // Numbered names are separate classes, not variants of one binding. BattleTutorial2, 3,
        // 3_2 and 3_3 therefore each need a line, as does BattleTutorial without a number.
        BindProvider<BattleTutorial2ViewModel>();
        BindProvider<BattleTutorial3ViewModel>();
        BindProvider<BattleTutorial3_2ViewModel>();
        BindProvider<BattleTutorial3_3ViewModel>();
        BindProvider<BattleTutorialViewModel>();
        BindProvider<CharInfoTalismanEquipTutorialViewModel>();
        BindProvider<CharInfoTutorialViewModel>();
        BindProvider<CampingTutorialViewModel>();
        BindProvider<EquipmentCraftTutorialSecondViewModel>();
        BindProvider<ExpeditionTutorial2ViewModel>();
        BindProvider<ExpeditionTutorialViewModel>();
        BindProvider<HireConfirmTutorial2ViewModel>();
        BindProvider<HireConfirmTutorialViewModel>();
        BindProvider<HireTutorial2ViewModel>();
        BindProvider<HireTutorialViewModel>();
        BindProvider<HospitalTutorialViewModel>();
        BindProvider<LootSyncTutorialViewModel>();
        BindProvider<ManorTutorialViewModel>();
        BindProvider<MapMoveTutorialViewModel>();
        BindProvider<MapOutOfFuelPopupTutorialViewModel>();
        // The three MapTutorial2 and Alternative2 classes are bound beside MapTutorialViewModel
        // and do not replace it.
        BindProvider<MapTutorial2SecondViewModel>();
        BindProvider<MapTutorial2ViewModel>();
        BindProvider<MapTutorialAlternative2ViewModel>();
        BindProvider<MapTutorialViewModel>();
        BindProvider<MissionInfoTutorialSecondViewModel>();
        BindProvider<MissionInfoTutorialViewModel>();
        BindProvider<ModInfoWindowTutorialSecondViewModel>();
        BindProvider<ModSelectWindowTutorialSecondViewModel>();
        BindProvider<NpcTutorialViewModel>();
        BindProvider<SelectHeroExpeditionTutorialProviderViewModel>();
        BindProvider<TacticsWindowPrioritySelectTutorialViewModel>();
        BindProvider<TacticsWindowTutorialViewModel>();
        BindProvider<TalismanEquipTutorialViewModel>();
        BindProvider<TalismanUpgradeTutorialViewModel>();
        BindProvider<TavernEquipmentSelectTutorialViewModel>();
        BindProvider<WarehouseItemInfoTutorialViewModel>();
        BindProvider<WarehouseTutorialViewModel>();
        BindProvider<WorkshopCarUpgradeWindowTutorialViewModel>();
        BindProvider<WorkshopCraftResultWindowTutorialViewModel>();
        BindProvider<WorkshopDrawingsTutorialViewModel>();
        BindProvider<WorkshopEquipmentCraftWindowTutorialViewModel>();
        // The same holds for names with "Second": this binding and the next one are independent,
        // and removing one leaves the other registered.
        BindProvider<WorkshopHubSecondTutorialViewModel>();
        BindProvider<WorkshopHubTutorialViewModel>();
        BindProvider<WorkshopItemCraftWindowTutorialViewModel>();
        BindProvider<WorkshopMainTutorialViewModel>();
        BindProvider<WorkshopModInfoWindowTutorialViewModel>();
        BindProvider<WorkshopModSelectWindowTutorialViewModel>();
    }

    /// <summary>
    /// Binds a tutorial's view-model. The container creates the view-model only when a view requests it. A tutorial that no view requests
    /// therefore never starts.
    /// </summary>
    private void BindProvider<TProvider>() where TProvider : class, ITutorialProviderViewModel =>
        Bind<TProvider>().AsSelf().As<ITutorialProviderViewModel>();
}
