using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>All that the server tells a client unasked, or as a late answer. A push bears the name of the handler that takes it.</summary>
public static class Pushes
{
    /// <summary>Says that the two ends disagree on a crew's power. Promised to other hosts: ours refuses the call instead.</summary>
    public static readonly Push<CheckException> HandlePowerCheckException = new(nameof(HandlePowerCheckException));

    /// <summary>Answers <see cref="Calls.ApplyPromocode"/>.</summary>
    public static readonly Push<ApplyPromocodeResponse> ApplyPromocodeResponse = new(nameof(ApplyPromocodeResponse));

    /// <summary>What a finished stage of a lesson pays, to be shown.</summary>
    public static readonly Push<RewardResponse> TutorialReward = new(nameof(TutorialReward));

    /// <summary>What it pays without a word.</summary>
    public static readonly Push<RewardResponse> SilentTutorialReward = new(nameof(SilentTutorialReward));

    /// <summary>Answers <see cref="Calls.ArenaBattleEnd"/>.</summary>
    public static readonly Push<ArenaBattleEndResponse> ArenaBattleEndResult = new(nameof(ArenaBattleEndResult));

    /// <summary>A new season has begun, and the last one is paid for.</summary>
    public static readonly Push<SeasonUpdateResponse> UpdateSeasonResponse = new(nameof(UpdateSeasonResponse));

    /// <summary>Tickets have come with time.</summary>
    public static readonly Push<UpdatePvPEnergyResponce> UpdatePvPEnergyResult = new(nameof(UpdatePvPEnergyResult));

    /// <summary>Answers <see cref="Calls.PurchasePvPEnergy"/>.</summary>
    public static readonly Push<PurchasePvPEnergyResponce> PurchasePvPEnergyResponse = new(nameof(PurchasePvPEnergyResponse));

    /// <summary>Answers <see cref="Calls.UpdateLeadearboard"/>.</summary>
    public static readonly Push<LeaderboardUpdateResponse> UpdateLeadearboardResult = new(nameof(UpdateLeadearboardResult));

    /// <summary>Answers <see cref="Calls.ShowNext"/>.</summary>
    public static readonly Push<LeaderboardUpdateResponse> ShowNextResult = new(nameof(ShowNextResult));

    /// <summary>Answers <see cref="Calls.ReserveArenaShopOffer"/>.</summary>
    public static readonly Push<ReserveArenaShopOfferResponse> ReserveArenaShopOfferResult = new(nameof(ReserveArenaShopOfferResult));

    /// <summary>New goods are on sale in the arena's shop.</summary>
    public static readonly Push<ArenaShopTickResponse> ArenaShopRefreshTick = new(nameof(ArenaShopRefreshTick));

    /// <summary>A new board of missions hangs out.</summary>
    public static readonly Push<AvanpostTimerTickResponse> AvanpostTimerTickResponse = new(nameof(AvanpostTimerTickResponse));

    /// <summary>Answers <see cref="Calls.AcceptMission"/>.</summary>
    public static readonly Push<AddActiveMissionResponse> AcceptMissionResult = new(nameof(AcceptMissionResult));

    /// <summary>Answers <see cref="Calls.ReduceMissionTimerByAds"/>.</summary>
    public static readonly Push<MissionsTimerReduceResponse> ReduceMissionTimerByAdsResponse = new(nameof(ReduceMissionTimerByAdsResponse));

    /// <summary>Answers <see cref="Calls.BattleEnd"/>.</summary>
    public static readonly Push<BattleEndResponse> BattleEndResult = new(nameof(BattleEndResult));

    /// <summary>Answers <see cref="Calls.UseChargeItem"/>.</summary>
    public static readonly Push<UseChargeItemResponse> UseChargeItemResponse = new(nameof(UseChargeItemResponse));

    /// <summary>Answers <see cref="Calls.AcceptBattleAnalyzer"/>.</summary>
    public static readonly Push<BattleEndResponse> AcceptBattleAnalyzerResult = new(nameof(AcceptBattleAnalyzerResult));

    /// <summary>Answers <see cref="Calls.UnloadCar"/>, and <see cref="Calls.TryUnloadCar"/> if there was anything to do.</summary>
    public static readonly Push<CarUnloadResponse> UnloadCarResult = new(nameof(UnloadCarResult));

    /// <summary>Answers <see cref="Calls.UnloadWithRemoveLoot"/> with the car's index.</summary>
    public static readonly Push<int> UnloadWithRemoveLootResult = new(nameof(UnloadWithRemoveLootResult));

    /// <summary>Answers <see cref="Calls.DoubleReward"/>.</summary>
    public static readonly Push<DoubleRewardResult> DoubleRewardResult = new(nameof(DoubleRewardResult));

    /// <summary>Answers <see cref="Calls.AddFuelForAds"/>.</summary>
    public static readonly Push<FuelForAdsResponse> AddFuelForAdsResult = new(nameof(AddFuelForAdsResult));

    /// <summary>Answers <see cref="Calls.LevelUpHero"/>.</summary>
    public static readonly Push<LevelUpHeroResponse> LevelUpHeroResult = new(nameof(LevelUpHeroResult));

    /// <summary>Answers <see cref="Calls.PromoteHero"/>.</summary>
    public static readonly Push<PromoteHeroResponse> PromoteHeroResult = new(nameof(PromoteHeroResult));

    /// <summary>Answers <see cref="Calls.DismissHero"/>.</summary>
    public static readonly Push<DismissHeroResponse> DismissHeroResult = new(nameof(DismissHeroResult));

    /// <summary>Answers <see cref="Calls.HealHeroAds"/>.</summary>
    public static readonly Push<HealAdsHeroResponse> HealHeroAdsResult = new(nameof(HealHeroAdsResult));

    /// <summary>The crew is back from the map, and the fallen lie in the hospital.</summary>
    public static readonly Push<HospitalStartData> UpdateHospital = new(nameof(UpdateHospital));

    /// <summary>Answers <see cref="Calls.PumpManor"/>.</summary>
    public static readonly Push<ManorPumpingResponse> PumpingManorResult = new(nameof(PumpingManorResult));

    /// <summary>The buildings have produced.</summary>
    public static readonly Push<ManorTickResponse> ManorTick = new(nameof(ManorTick));

    /// <summary>Answers <see cref="Calls.SpeedUpManorByAds"/>.</summary>
    public static readonly Push<AdBoostProductionResponce> SpeedUpManorByAdsResult = new(nameof(SpeedUpManorByAdsResult));

    /// <summary>Answers <see cref="Calls.GoOnMap"/>.</summary>
    public static readonly Push<GoOnMapResponse> GoOnMapResult = new(nameof(GoOnMapResult));

    /// <summary>Answers <see cref="Calls.PushCarToDowntown"/>.</summary>
    public static readonly Push<CarPushingResponse> StartCarPushing = new(nameof(StartCarPushing));

    /// <summary>Answers <see cref="Calls.Recall"/> with the fuel that was left.</summary>
    public static readonly Push<int> CarReturned = new(nameof(CarReturned));

    /// <summary>Answers <see cref="Calls.EvacuateForPayment"/> and <see cref="Calls.EvacuateForAds"/>.</summary>
    public static readonly Push<EvacuateForPaymentResponse> EvacuateForPaymentResult = new(nameof(EvacuateForPaymentResult));

    /// <summary>Says nothing. Promised to other hosts: ours answers with <see cref="EvacuateForPaymentResult"/>.</summary>
    public static readonly Push<Nothing> EvacuateForAdsResult = new(nameof(EvacuateForAdsResult));

    /// <summary>Answers <see cref="Calls.DistillFuel"/>.</summary>
    public static readonly Push<DistillFuelResponse> DistillFuelResult = new(nameof(DistillFuelResult));

    /// <summary>Answers <see cref="Calls.DistillFuelToComplete"/>.</summary>
    public static readonly Push<DistillFuelToCompleteResponse> DistillFuelToCompleteResult = new(nameof(DistillFuelToCompleteResult));

    /// <summary>Answers <see cref="Calls.Recreate"/>.</summary>
    public static readonly Push<RecreateResponse> RecreateResult = new(nameof(RecreateResult));

    /// <summary>Answers <see cref="Calls.CheckForLoot"/>.</summary>
    public static readonly Push<ItemsMessage> CheckForLootResult = new(nameof(CheckForLootResult));

    /// <summary>Answers <see cref="Calls.LootSync"/>, and comes before <see cref="RecreateResult"/> if the trunk gave the medkit.</summary>
    public static readonly Push<LootSyncResponse> LootSyncResult = new(nameof(LootSyncResult));

    /// <summary>Quests have moved on, with all that this gives, takes and opens.</summary>
    public static readonly Push<QuestsResponse> UpdateQuests = new(nameof(UpdateQuests));

    /// <summary>Daily or weekly tasks have moved on.</summary>
    public static readonly Push<DailyQuestsChamgesMessage> DailyQuestsChanges = new(nameof(DailyQuestsChanges));

    /// <summary>Answers <see cref="Calls.ReserveOffer"/>.</summary>
    public static readonly Push<ReserveOfferResponse> ReserveOfferResult = new(nameof(ReserveOfferResult));

    /// <summary>Answers <see cref="Calls.ForceRefreshShopForAds"/>.</summary>
    public static readonly Push<RefreshShopManuallyResponse> ForceRefreshShopForAdsResponse = new(nameof(ForceRefreshShopForAdsResponse));

    /// <summary>Answers <see cref="Calls.ForceRefreshShopSkipAds"/>.</summary>
    public static readonly Push<RefreshShopManuallyResponse> ForceRefreshShopSkipAdsResponse = new(nameof(ForceRefreshShopSkipAdsResponse));

    /// <summary>Answers <see cref="Calls.GetHardForAds"/>.</summary>
    public static readonly Push<ShopHardForAdsResponse> GetHardForAdsResponse = new(nameof(GetHardForAdsResponse));

    /// <summary>New goods are on sale.</summary>
    public static readonly Push<ShopTickResponse> ShopTick = new(nameof(ShopTick));

    /// <summary>A special offer has come up.</summary>
    public static readonly Push<AddSpecialOfferMessage> AddSpecialOffer = new(nameof(AddSpecialOffer));

    /// <summary>New recruits have come.</summary>
    public static readonly Push<TavernTickResponse> TavernTick = new(nameof(TavernTick));

    /// <summary>Answers <see cref="Calls.UpgradeTavernLevel"/>.</summary>
    public static readonly Push<TavernUpgardeLevelResponse> UpgradeTavernLevelResult = new(nameof(UpgradeTavernLevelResult));

    /// <summary>When the next advertisement may be watched. Promised to other hosts: ours answers the call itself.</summary>
    public static readonly Push<AdCooldownResponse>
        ForceGenerateNewMercenariesSkipAdsResult = new(nameof(ForceGenerateNewMercenariesSkipAdsResult));

    /// <summary>Answers <see cref="Calls.LockItem"/>.</summary>
    public static readonly Push<LockItemResponse> LockItemResponse = new(nameof(LockItemResponse));

    /// <summary>Answers <see cref="Calls.UnlockItem"/>.</summary>
    public static readonly Push<UnlockItemResponse> UnlockItemResponse = new(nameof(UnlockItemResponse));

    /// <summary>Answers <see cref="Calls.UpgradeTalisman"/> and <see cref="Calls.TutorialUpgradeTalisman"/>.</summary>
    public static readonly Push<UpgradeTalismanResponse> UpgradeTalismanResponse = new(nameof(UpgradeTalismanResponse));

    /// <summary>What chests may hold has changed with what the player has learnt.</summary>
    public static readonly Push<ChestContentUpdateMessage> UpdateDrawingChestContent = new(nameof(UpdateDrawingChestContent));

    /// <summary>Answers <see cref="Calls.UpgradeWorkshop"/>.</summary>
    public static readonly Push<UpgradeWorkshopResponse> UpgradeWorkshopResponse = new(nameof(UpgradeWorkshopResponse));

    /// <summary>The blacksmith has gained experience.</summary>
    public static readonly Push<BlacksmithExpChangedEvent> BlacksmithExpChangedEvent = new(nameof(BlacksmithExpChangedEvent));

    /// <summary>The blacksmith has gained a level.</summary>
    public static readonly Push<BlacksmithUpgradedEvent> BlacksmithUpgradedEvent = new(nameof(BlacksmithUpgradedEvent));

    /// <summary>The player has learnt drawings. Locked ones were taken back.</summary>
    public static readonly Push<DrawingsUnlocked> DrawingsUnlocked = new(nameof(DrawingsUnlocked));

    /// <summary>The player has learnt blueprints.</summary>
    public static readonly Push<BlueprintsUnlocked> BlueprintsUnlocked = new(nameof(BlueprintsUnlocked));

    /// <summary>Answers <see cref="Calls.ThrowClientException"/>: the client's handler fails.</summary>
    public static readonly Push<Nothing> ThrowClientException = new(nameof(ThrowClientException));

    /// <summary>Answers <see cref="Calls.ReceiveDoubleSendDecimal"/>.</summary>
    public static readonly Push<DecimalResponse> ReceiveDecimal = new(nameof(ReceiveDecimal));

    /// <summary>Answers <see cref="Calls.ReceiveDecimalSendDouble"/> and <see cref="Calls.ReceiveDoubleSendDouble"/>.</summary>
    public static readonly Push<DoubleResponse> ReceiveDouble = new(nameof(ReceiveDouble));
}
