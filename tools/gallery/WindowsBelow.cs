/*
 * Answers which window lies beneath a given window, using one fixed table keyed by the type of the
 * upper window. A caller passes a type to Find, which reads the table once and returns the lower
 * type or null. Two of the lower windows have an entry of their own, so a stack can be deeper than
 * two, and a caller that wants the whole stack has to call Find again with each result until null
 * comes back. The table is filled once, before its first use, and nothing here changes it later.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;

namespace Cinderlot.Gallery;

/// <summary>Lists windows that players open from another window, each with this other window.</summary>
internal static class WindowsBelow
{
    /// <summary>
    /// Maps a window to the one directly below it, so a chain is stored in steps: NaniteFilterState
    /// gives SelectNaniteState, and that gives ItemReforgeState, which has no entry and ends the
    /// chain. New entries must not form a circle, or a caller that follows the chain would never
    /// finish. A key written twice doesn't fail, since the indexer lets the later entry replace the
    /// earlier one.
    /// </summary>
    private static readonly Dictionary<Type, Type> ByWindow = new()
    {
        [typeof(PromocodeState)] = typeof(SettingsState),
        [typeof(LoginFailedState)] = typeof(SettingsState),
        [typeof(OtherAccountState)] = typeof(SettingsState),
        [typeof(LogoutConfirmationState)] = typeof(SettingsState),
        [typeof(DeleteConfirmationState)] = typeof(SettingsState),
        [typeof(DeleteConfirmationConfirmationState)] = typeof(SettingsState),
        [typeof(DeleteCompletedState)] = typeof(SettingsState),
        [typeof(DeleteFailedState)] = typeof(SettingsState),
        [typeof(LootDumpConfirmationState)] = typeof(ExpeditionReturnState),
        [typeof(UnloadWithExpandInventoryDialogueState)] = typeof(ExpeditionReturnState),
        [typeof(DoubleRewardAdConfirmationDialogueState)] = typeof(ExpeditionReturnState),
        [typeof(NoSpaceForUnloadMessageState)] = typeof(ExpeditionReturnState),
        [typeof(SelectHeroesArenaToGarageDialogueState)] = typeof(SelectHeroesArenaState),
        [typeof(SelectHeroesArenaToMissionsDialogueState)] = typeof(SelectHeroesArenaState),
        [typeof(SelectHeroesArenaToHospitalDialogueState)] = typeof(SelectHeroesArenaState),
        [typeof(SelectHeroesInGarageDialogueState)] = typeof(SelectHeroesExpeditionState),
        [typeof(SelectHeroesToMissionsState)] = typeof(SelectHeroesExpeditionState),
        [typeof(SelectHeroesGarageToHospitalState)] = typeof(SelectHeroesExpeditionState),
        [typeof(BuyCarState)] = typeof(GarageState),
        [typeof(RenameCarState)] = typeof(GarageState),
        [typeof(ForceReturnCarConfirmationState)] = typeof(GarageState),
        [typeof(GarageToMissionsState)] = typeof(GarageState),
        [typeof(ContractUseConfirmationState)] = typeof(TavernAvailableMercenariesState),
        [typeof(MissionsToGarageState)] = typeof(SelectHeroesMissionState),
        [typeof(SelectHeroToActiveMissionsState)] = typeof(SelectHeroesMissionState),
        [typeof(SelectHeroToHospitalState)] = typeof(SelectHeroesMissionState),
        [typeof(SelectHeroesMissionState)] = typeof(MissionInfoState),
        [typeof(CompleteMissionAdConfirmationState)] = typeof(ActiveMissionsState),
        [typeof(ReduceMissionTimerAdConfirmationState)] = typeof(ActiveMissionsState),
        [typeof(CompleteMissionAndExpandInventoryDialogueState)] = typeof(ActiveMissionsState),
        [typeof(ItemReforgeResultState)] = typeof(ItemReforgeState),
        [typeof(SelectNaniteState)] = typeof(ItemReforgeState),
        [typeof(NaniteFilterState)] = typeof(SelectNaniteState),
        [typeof(ItemSyncInfoState)] = typeof(LootSyncState),
        [typeof(LeaveLootDialogueState)] = typeof(LootSyncState),
        [typeof(DiscardTrashDialogueState)] = typeof(ExpeditionInventoryState),
        [typeof(EvacuationAdConfirmationDialogueState)] = typeof(EvacuationState),
        [typeof(LoseBattleAcceptConfirmation)] = typeof(BattleAnalyzerState),
    };

    /// <summary>
    /// Returns null for a window that has no entry, such as SettingsState. The lookup compares
    /// exact types, so a subclass of a listed window isn't found.
    /// </summary>
    public static Type? Find(Type window) => ByWindow.GetValueOrDefault(window);
}
