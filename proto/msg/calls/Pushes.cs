using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>
/// The messages from the server that are not the result of a call. Each has the same name as the client method that handles it.
/// </summary>
public static class Pushes
{
    /// <summary>
    /// Reports that client and server calculate a different power for the heroes. The client can handle this message, but the server never
    /// sends it. It rejects the client's call instead.
    /// </summary>
    public static readonly Push<CheckException> HandlePowerCheckException = new(nameof(HandlePowerCheckException));

    /// <summary>The response to <see cref="Calls.ApplyPromocode"/>.</summary>
    public static readonly Push<ApplyPromocodeResponse> ApplyPromocodeResponse = new(nameof(ApplyPromocodeResponse));

    /// <summary>The reward for a completed stage of a tutorial, which the client shows to the player.</summary>
    public static readonly Push<RewardResponse> TutorialReward = new(nameof(TutorialReward));

    /// <summary>The reward for a completed stage of a tutorial, which the client does not show.</summary>
    public static readonly Push<RewardResponse> SilentTutorialReward = new(nameof(SilentTutorialReward));

    /// <summary>The response to <see cref="Calls.ArenaBattleEnd"/>.</summary>
    public static readonly Push<ArenaBattleEndResponse> ArenaBattleEndResult = new(nameof(ArenaBattleEndResult));

    /// <summary>Contains the player's rating in the new arena season and, if he gets one, the reward for the last season.</summary>
    public static readonly Push<SeasonUpdateResponse> UpdateSeasonResponse = new(nameof(UpdateSeasonResponse));

    /// <summary>Contains the arena tickets for the elapsed time, before the storage limit is applied, and the new total.</summary>
    public static readonly Push<UpdatePvPEnergyResponce> UpdatePvPEnergyResult = new(nameof(UpdatePvPEnergyResult));

    /// <summary>The response to <see cref="Calls.PurchasePvPEnergy"/>.</summary>
    public static readonly Push<PurchasePvPEnergyResponce> PurchasePvPEnergyResponse = new(nameof(PurchasePvPEnergyResponse));

    /// <summary>The response to <see cref="Calls.UpdateLeadearboard"/>.</summary>
    public static readonly Push<LeaderboardUpdateResponse> UpdateLeadearboardResult = new(nameof(UpdateLeadearboardResult));

    /// <summary>The response to <see cref="Calls.ShowNext"/>.</summary>
    public static readonly Push<LeaderboardUpdateResponse> ShowNextResult = new(nameof(ShowNextResult));

    /// <summary>The response to <see cref="Calls.ReserveArenaShopOffer"/>.</summary>
    public static readonly Push<ReserveArenaShopOfferResponse> ReserveArenaShopOfferResult = new(nameof(ReserveArenaShopOfferResult));

    /// <summary>Sends the new offers of the arena's shop.</summary>
    public static readonly Push<ArenaShopTickResponse> ArenaShopRefreshTick = new(nameof(ArenaShopRefreshTick));

    /// <summary>Sends the new missions of the outpost.</summary>
    public static readonly Push<AvanpostTimerTickResponse> AvanpostTimerTickResponse = new(nameof(AvanpostTimerTickResponse));

    /// <summary>The response to <see cref="Calls.AcceptMission"/>.</summary>
    public static readonly Push<AddActiveMissionResponse> AcceptMissionResult = new(nameof(AcceptMissionResult));

    /// <summary>The response to <see cref="Calls.ReduceMissionTimerByAds"/>.</summary>
    public static readonly Push<MissionsTimerReduceResponse> ReduceMissionTimerByAdsResponse = new(nameof(ReduceMissionTimerByAdsResponse));

    /// <summary>The response to <see cref="Calls.BattleEnd"/>.</summary>
    public static readonly Push<BattleEndResponse> BattleEndResult = new(nameof(BattleEndResult));

    /// <summary>The response to <see cref="Calls.UseChargeItem"/>.</summary>
    public static readonly Push<UseChargeItemResponse> UseChargeItemResponse = new(nameof(UseChargeItemResponse));

    /// <summary>The response to <see cref="Calls.AcceptBattleAnalyzer"/>.</summary>
    public static readonly Push<BattleEndResponse> AcceptBattleAnalyzerResult = new(nameof(AcceptBattleAnalyzerResult));

    /// <summary>
    /// The response to <see cref="Calls.UnloadCar"/>. Also the response to <see cref="Calls.TryUnloadCar"/> if a car could be unloaded.
    /// </summary>
    public static readonly Push<CarUnloadResponse> UnloadCarResult = new(nameof(UnloadCarResult));

    /// <summary>The response to <see cref="Calls.UnloadWithRemoveLoot"/> with the car's index.</summary>
    public static readonly Push<int> UnloadWithRemoveLootResult = new(nameof(UnloadWithRemoveLootResult));

    /// <summary>The response to <see cref="Calls.DoubleReward"/>.</summary>
    public static readonly Push<DoubleRewardResult> DoubleRewardResult = new(nameof(DoubleRewardResult));

    /// <summary>The response to <see cref="Calls.AddFuelForAds"/>.</summary>
    public static readonly Push<FuelForAdsResponse> AddFuelForAdsResult = new(nameof(AddFuelForAdsResult));

    /// <summary>The response to <see cref="Calls.LevelUpHero"/>.</summary>
    public static readonly Push<LevelUpHeroResponse> LevelUpHeroResult = new(nameof(LevelUpHeroResult));

    /// <summary>The response to <see cref="Calls.PromoteHero"/>.</summary>
    public static readonly Push<PromoteHeroResponse> PromoteHeroResult = new(nameof(PromoteHeroResult));

    /// <summary>The response to <see cref="Calls.DismissHero"/>.</summary>
    public static readonly Push<DismissHeroResponse> DismissHeroResult = new(nameof(DismissHeroResult));

    /// <summary>The response to <see cref="Calls.HealHeroAds"/>.</summary>
    public static readonly Push<HealAdsHeroResponse> HealHeroAdsResult = new(nameof(HealHeroAdsResult));

    /// <summary>Contains all heroes in the hospital. Sent when the player leaves the map.</summary>
    public static readonly Push<HospitalStartData> UpdateHospital = new(nameof(UpdateHospital));

    /// <summary>The response to <see cref="Calls.PumpManor"/>.</summary>
    public static readonly Push<ManorPumpingResponse> PumpingManorResult = new(nameof(PumpingManorResult));

    /// <summary>Sends the resources that the buildings have produced.</summary>
    public static readonly Push<ManorTickResponse> ManorTick = new(nameof(ManorTick));

    /// <summary>The response to <see cref="Calls.SpeedUpManorByAds"/>.</summary>
    public static readonly Push<AdBoostProductionResponce> SpeedUpManorByAdsResult = new(nameof(SpeedUpManorByAdsResult));

    /// <summary>The response to <see cref="Calls.GoOnMap"/>.</summary>
    public static readonly Push<GoOnMapResponse> GoOnMapResult = new(nameof(GoOnMapResult));

    /// <summary>The response to <see cref="Calls.PushCarToDowntown"/>.</summary>
    public static readonly Push<CarPushingResponse> StartCarPushing = new(nameof(StartCarPushing));

    /// <summary>The response to <see cref="Calls.Recall"/>, with the remaining fuel.</summary>
    public static readonly Push<int> CarReturned = new(nameof(CarReturned));

    /// <summary>The response to <see cref="Calls.EvacuateForPayment"/> and <see cref="Calls.EvacuateForAds"/>.</summary>
    public static readonly Push<EvacuateForPaymentResponse> EvacuateForPaymentResult = new(nameof(EvacuateForPaymentResult));

    /// <summary>
    /// An empty response to <see cref="Calls.EvacuateForAds"/>. The client can handle this message, but the server sends <see
    /// cref="EvacuateForPaymentResult"/> instead.
    /// </summary>
    public static readonly Push<Nothing> EvacuateForAdsResult = new(nameof(EvacuateForAdsResult));

    /// <summary>The response to <see cref="Calls.DistillFuel"/>.</summary>
    public static readonly Push<DistillFuelResponse> DistillFuelResult = new(nameof(DistillFuelResult));

    /// <summary>The response to <see cref="Calls.DistillFuelToComplete"/>.</summary>
    public static readonly Push<DistillFuelToCompleteResponse> DistillFuelToCompleteResult = new(nameof(DistillFuelToCompleteResult));

    /// <summary>The response to <see cref="Calls.Recreate"/>.</summary>
    public static readonly Push<RecreateResponse> RecreateResult = new(nameof(RecreateResult));

    /// <summary>The response to <see cref="Calls.CheckForLoot"/>.</summary>
    public static readonly Push<ItemsMessage> CheckForLootResult = new(nameof(CheckForLootResult));

    /// <summary>
    /// The response to <see cref="Calls.LootSync"/>. It is also sent before <see cref="RecreateResult"/> if a medkit from the trunk was
    /// used.
    /// </summary>
    public static readonly Push<LootSyncResponse> LootSyncResult = new(nameof(LootSyncResult));

    /// <summary>
    /// The player's progress in quests, with most of what he gets, loses and unlocks. Designs and special offers have their own messages.
    /// </summary>
    public static readonly Push<QuestsResponse> UpdateQuests = new(nameof(UpdateQuests));

    /// <summary>The player's progress in daily or weekly tasks.</summary>
    public static readonly Push<DailyQuestsChamgesMessage> DailyQuestsChanges = new(nameof(DailyQuestsChanges));

    /// <summary>The response to <see cref="Calls.ReserveOffer"/>.</summary>
    public static readonly Push<ReserveOfferResponse> ReserveOfferResult = new(nameof(ReserveOfferResult));

    /// <summary>The response to <see cref="Calls.ForceRefreshShopForAds"/>.</summary>
    public static readonly Push<RefreshShopManuallyResponse> ForceRefreshShopForAdsResponse = new(nameof(ForceRefreshShopForAdsResponse));

    /// <summary>The response to <see cref="Calls.ForceRefreshShopSkipAds"/>.</summary>
    public static readonly Push<RefreshShopManuallyResponse> ForceRefreshShopSkipAdsResponse = new(nameof(ForceRefreshShopSkipAdsResponse));

    /// <summary>The response to <see cref="Calls.GetHardForAds"/>.</summary>
    public static readonly Push<ShopHardForAdsResponse> GetHardForAdsResponse = new(nameof(GetHardForAdsResponse));

    /// <summary>Sends the new offers of the shop. Also sent if a purchase has reduced the quantity of other offers.</summary>
    public static readonly Push<ShopTickResponse> ShopTick = new(nameof(ShopTick));

    /// <summary>Sends a new special offer.</summary>
    public static readonly Push<AddSpecialOfferMessage> AddSpecialOffer = new(nameof(AddSpecialOffer));

    /// <summary>Sends the new recruits in the tavern.</summary>
    public static readonly Push<TavernTickResponse> TavernTick = new(nameof(TavernTick));

    /// <summary>The response to <see cref="Calls.UpgradeTavernLevel"/>.</summary>
    public static readonly Push<TavernUpgardeLevelResponse> UpgradeTavernLevelResult = new(nameof(UpgradeTavernLevelResult));

    /// <summary>
    /// Contains the time at which the next advertisement for new recruits is available. The client can handle this message, but the server
    /// never sends it, because <see cref="Calls.ForceGenerateNewMercenariesSkipAds"/> already returns the time.
    /// </summary>
    public static readonly Push<AdCooldownResponse>
        ForceGenerateNewMercenariesSkipAdsResult = new(nameof(ForceGenerateNewMercenariesSkipAdsResult));

    /// <summary>The response to <see cref="Calls.LockItem"/>.</summary>
    public static readonly Push<LockItemResponse> LockItemResponse = new(nameof(LockItemResponse));

    /// <summary>The response to <see cref="Calls.UnlockItem"/>.</summary>
    public static readonly Push<UnlockItemResponse> UnlockItemResponse = new(nameof(UnlockItemResponse));

    /// <summary>The response to <see cref="Calls.UpgradeTalisman"/> and <see cref="Calls.TutorialUpgradeTalisman"/>.</summary>
    public static readonly Push<UpgradeTalismanResponse> UpgradeTalismanResponse = new(nameof(UpgradeTalismanResponse));

    /// <summary>
    /// Sends the changed contents of chests after the player has unlocked a design, because chests never contain unlocked designs.
    /// </summary>
    public static readonly Push<ChestContentUpdateMessage> UpdateDrawingChestContent = new(nameof(UpdateDrawingChestContent));

    /// <summary>The response to <see cref="Calls.UpgradeWorkshop"/>.</summary>
    public static readonly Push<UpgradeWorkshopResponse> UpgradeWorkshopResponse = new(nameof(UpgradeWorkshopResponse));

    /// <summary>Contains the blacksmith's progress to his next level. Sent when he gains experience without reaching a new level.</summary>
    public static readonly Push<BlacksmithExpChangedEvent> BlacksmithExpChangedEvent = new(nameof(BlacksmithExpChangedEvent));

    /// <summary>Contains the blacksmith's new level.</summary>
    public static readonly Push<BlacksmithUpgradedEvent> BlacksmithUpgradedEvent = new(nameof(BlacksmithUpgradedEvent));

    /// <summary>Sends the designs that the player has unlocked, or those that a quest has removed again.</summary>
    public static readonly Push<DrawingsUnlocked> DrawingsUnlocked = new(nameof(DrawingsUnlocked));

    /// <summary>Sends the blueprints that the player has unlocked.</summary>
    public static readonly Push<BlueprintsUnlocked> BlueprintsUnlocked = new(nameof(BlueprintsUnlocked));

    /// <summary>The response to <see cref="Calls.ThrowClientException"/>. The client's handler throws an exception.</summary>
    public static readonly Push<Nothing> ThrowClientException = new(nameof(ThrowClientException));

    /// <summary>The response to <see cref="Calls.ReceiveDoubleSendDecimal"/>.</summary>
    public static readonly Push<DecimalResponse> ReceiveDecimal = new(nameof(ReceiveDecimal));

    /// <summary>The response to <see cref="Calls.ReceiveDecimalSendDouble"/> and <see cref="Calls.ReceiveDoubleSendDouble"/>.</summary>
    public static readonly Push<DoubleResponse> ReceiveDouble = new(nameof(ReceiveDouble));
}
