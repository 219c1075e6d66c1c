using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>Provides the outpost's missions and factions to the view-models. Except for the timer, all times are in local time.</summary>
public interface IAvanpostModel : IHeroesPanelContext, INewNotificationEntitiesHolder
{
    /// <summary>Raised when the price for completing all missions may have changed for another reason than the passing of time.</summary>
    event Action UpdateCompleteAllPrice;

    IReadOnlyModelItem<int> MissionsLimitUsed { get; }
    IReadOnlyModelItem<int> MissionsLimitMax { get; }
    LevelContainerWithBonuses FameLevel { get; }
    IReadOnlyModelItemList<IFactionInfo> Factions { get; }
    IReadOnlyModelItemList<IAvailableMissionModel> AvailableMissions { get; }
    IReadOnlyModelItemList<IActiveMissionModel> ActiveMissions { get; }
    IReadOnlyModelItem<IPrice?> ForceRefreshPrice { get; }
    IReadOnlyModelItem<IPrice?> UnlockSlotPrice { get; }

    /// <summary>The mission for which the player is choosing a squad.</summary>
    IReadOnlyModelItem<IAvailableMissionModel?> MissionInfo { get; }

    IReadOnlyModelItem<bool> AcceptingMissionInProcess { get; }
    IReadOnlyModelItem<bool> OperationInProcess { get; }
    IReadOnlyModelItem<bool> MissionTimerReduceAdReady { get; }
    IReadOnlyModelItem<bool> CompleteMissionAdReady { get; }
    IReadOnlyModelItem<bool> AdsInProgress { get; }

    /// <summary>By how many minutes one video shortens a mission.</summary>
    int ReduceMissionTimerAd { get; }

    DateTime ResetLimitIn { get; }

    /// <summary>If a mission has no more than this number of minutes left, the player can complete it for free.</summary>
    int FreeCompleteTreshold { get; }

    /// <summary>If a mission has less than this number of minutes left, the player can complete it by watching a video.</summary>
    int AdCompleteTreshold { get; }

    decimal PriceForMinute { get; }
    IActiveMissionModel? SelectedMissionForComplete { get; set; }

    /// <summary>
    /// Whether new missions are due and the client has requested them. Becomes false when the server has responded, or after a few seconds
    /// without a response.
    /// </summary>
    IReadOnlyModelItem<bool> MissionsRefreshAvailable { get; }

    ITimerModel DeliveryTimer { get; }

    void DeliveryTimerTick();
    IPrice GetForceCompliteMissionsPrice();
    IPrice GetForceCompliteMissionPrice(TimeSpan time);
    int GetForceCompliteMissionPriceValue(TimeSpan time);
    void CompleteMissionAndExpandInventroy(IActiveMissionModel mission, IReadOnlyDictionary<InventoryState, int> upgrades, long spendId);
    void FreeCompleteMission(IActiveMissionModel mission, bool completeAndTake);
    void ForceCompleteMission(IActiveMissionModel mission, IPrice price, bool completeAndTake);

    /// <summary>Ends several missions and pays the sum of their prices.</summary>
    void CompleteAllMissions(IEnumerable<BaseEndMission> completeMissionRequests);

    void OpenCompleteWithExpandInventoryPopup();
    void GoToShopPopup();
    void ReserveMission();
    void AcceptMission();
    void ForceRefreshMissions();
    void RefreshResetInTimer();
    void UnlockMissionsSlot(IAvailableMissionModel mission);
    void GoToMissionInfo(IAvailableMissionModel mission);
    void OpenMissionCompleteAdConfirmation(int missionIndex);
    void OpenReduceMissionTimerAdConfirmation(int missionIndex);
    void AdCompleteMission();
    void ReduceMissionTimerByAds();
}
