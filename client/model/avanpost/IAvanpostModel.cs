using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>The outpost as its screens read and command it. All times are of the local clock.</summary>
public interface IAvanpostModel : IHeroesPanelContext, INewNotificationEntitiesHolder
{
    /// <summary>Raised when the price of completing all missions may have changed by more than the passing of time.</summary>
    event Action UpdateCompleteAllPrice;

    IReadOnlyModelItem<int> MissionsLimitUsed { get; }
    IReadOnlyModelItem<int> MissionsLimitMax { get; }
    LevelContainerWithBonuses FameLevel { get; }
    IReadOnlyModelItemList<IFactionInfo> Factions { get; }
    IReadOnlyModelItemList<IAvailableMissionModel> AvailableMissions { get; }
    IReadOnlyModelItemList<IActiveMissionModel> ActiveMissions { get; }
    IReadOnlyModelItem<IPrice?> ForceRefreshPrice { get; }
    IReadOnlyModelItem<IPrice?> UnlockSlotPrice { get; }

    /// <summary>The mission whose squad is being put together.</summary>
    IReadOnlyModelItem<IAvailableMissionModel?> MissionInfo { get; }

    IReadOnlyModelItem<bool> AcceptingMissionInProcess { get; }
    IReadOnlyModelItem<bool> OperationInProcess { get; }
    IReadOnlyModelItem<bool> MissionTimerReduceAdReady { get; }
    IReadOnlyModelItem<bool> CompleteMissionAdReady { get; }
    IReadOnlyModelItem<bool> AdsInProgress { get; }

    /// <summary>The minutes that one video cuts from a mission.</summary>
    int ReduceMissionTimerAd { get; }

    DateTime ResetLimitIn { get; }

    /// <summary>The last minutes of a mission, which are skipped for free.</summary>
    int FreeCompleteTreshold { get; }

    /// <summary>The last minutes of a mission, which are skipped for a video.</summary>
    int AdCompleteTreshold { get; }

    decimal PriceForMinute { get; }
    IActiveMissionModel? SelectedMissionForComplete { get; set; }

    /// <summary>Whether a new board is on its way.</summary>
    IReadOnlyModelItem<bool> MissionsRefreshAvailable { get; }

    ITimerModel DeliveryTimer { get; }

    void DeliveryTimerTick();
    IPrice GetForceCompliteMissionsPrice();
    IPrice GetForceCompliteMissionPrice(TimeSpan time);
    int GetForceCompliteMissionPriceValue(TimeSpan time);
    void CompleteMissionAndExpandInventroy(IActiveMissionModel mission, IReadOnlyDictionary<InventoryState, int> upgrades, long spendId);
    void FreeCompleteMission(IActiveMissionModel mission, bool completeAndTake);
    void ForceCompleteMission(IActiveMissionModel mission, IPrice price, bool completeAndTake);

    /// <summary>Pays the sum of the orders' own prices.</summary>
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
