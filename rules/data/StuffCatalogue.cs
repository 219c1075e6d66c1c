using Brassfold.Cinderlot.Lib.Storage.Receivers;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>All tables and location maps that the server reads.</summary>
public static class StuffCatalogue
{
    /// <summary>The map files of all locations.</summary>
    public static IReadOnlyList<string> LocationFiles { get; } =
    [
        "location_craterlake.bin",
        "location_greatplains.bin",
        "location_iron_wood.bin",
        "location_militarybase_1.bin",
        "location_militarybase_2.bin",
        "location_militarybase_3.bin",
        "location_militarybase_4.bin",
        "location_zapchurch.bin",
        "location_tutorial.bin",
    ];

    /// <summary>
    /// Reads all game data and validates it, unless the build has already done so (<see cref="Seal"/>). All sessions can share the result.
    /// </summary>
    public static Task<Stuff> LoadAsync(IStorage storage) => Task.Run(async () =>
    {
        // Loads the tables on another thread, because the caller may block its own thread until they are loaded.
        Stuff stuff = Create();
        await stuff.LoadAllAsync(storage);
        if (!Seal.IsValid(storage)) stuff.Validate();
        return stuff;
    });

    /// <summary>Creates a registry of these files, but does not read them yet.</summary>
    public static Stuff Create()
    {
        var stuff = new Stuff();
        stuff.Add<ABTestingReceiver>();
        stuff.Add<AdCooldownsReceiver>();
        stuff.Add<AdCooldownsGlobalReceiver>();
        stuff.Add<BarracksStorageReceiver>();
        stuff.Add<BaseStatsReceiver>();
        stuff.Add<BehaviourPriorityChainsReceiver>();
        stuff.Add<BlacksmithDataTableReceiver>();
        stuff.Add<CharacterAppearanceReceiver>();
        stuff.Add<CharacterBaseBehaviourReceiver>();
        stuff.Add<CharacterClassReceiver>();
        stuff.Add<CharacterLevelingReceiver>();
        stuff.Add<CharacterUniParamReceiver>();
        stuff.Add<ChestContentReceiver>();
        stuff.Add<ChestKeysReceiver>();
        stuff.Add<CraftCarUpgradeReceiver>();
        stuff.Add<CraftCarUpgradeCostReceiver>();
        stuff.Add<CraftEquipReceiver>();
        stuff.Add<CraftItemRecipesTableReceiver>();
        stuff.Add<CraftItemTableReceiver>();
        stuff.Add<CraftMaterialReceiver>();
        stuff.Add<CraftModsTableReceiver>();
        stuff.Add<CraftModAffixesTableReceiver>();
        stuff.Add<CraftTypesRecipesTableReceiver>();
        stuff.Add<DungeonMobSquadsReceiver>();
        stuff.Add<DungeonsEquipmentDropReceiver>();
        stuff.Add<DungeonsReceiver>();
        stuff.Add<EquipmentCommonTableReceiver>();
        stuff.Add<EquipUniqueKeysReceiver>();
        stuff.Add<EquipUniqueStatsReceiver>();
        stuff.Add<EquipmentAffixReceiver>();
        stuff.Add<HeroNamesReceiver>();
        stuff.Add<HeroStatReceiver>();
        stuff.Add<ManorLevelReceiver>();
        stuff.Add<MonsterBaseParamReceiver>();
        stuff.Add<MonsterBaseParam10kReceiver>();
        stuff.Add<MonsterBehaviourReceiver>();
        stuff.Add<MonsterClassReceiver>();
        stuff.Add<MonsterParamReceiver>();
        stuff.Add<MonsterParamReceiverFtue3>();
        stuff.Add<MonsterParam10kReceiver>();
        stuff.Add<MonsterSquadDropReceiver>();
        stuff.Add<DropTableReceiver>();
        stuff.Add<MonsterSquadReceiver>();
        stuff.Add<MonsterSquadReceiverFtue3>();
        stuff.Add<MonsterSquad10kReceiver>();
        stuff.Add<QuestItemsReceiver>();
        stuff.Add<QuestsReceiver>();
        stuff.Add<ServicesCostReceiver>();
        stuff.Add<SkillEffectReceiver>();
        stuff.Add<SkillsReceiver>();
        stuff.Add<TavernParamsReceiver>();
        stuff.Add<ResourcesReceiver>();
        stuff.Add<JobsFactionsReceiver>();
        stuff.Add<JobRewardSpecialReceiver>();
        stuff.Add<JobsRewardItemsReceiver>();
        stuff.Add<JobsFameLevelsReceiver>();
        stuff.Add<JobsGlobalListReceiver>();
        stuff.Add<JobsFactionJobsListReceiver>();
        stuff.Add<JobsFactionLevelReqReceiver>();
        stuff.Add<ShopResourcesReceiver>();
        stuff.Add<ShopCraftMaterialsReceiver>();
        stuff.Add<ShopMiscTableReceiver>();
        stuff.Add<ShopShopKeeperReceiver>();
        stuff.Add<ShopRealReceiver>();
        stuff.Add<ShopSpecialOffersCustomEventReveiver>();
        stuff.Add<ShopSpecialOffersKeysReceiver>();
        stuff.Add<ShopSpecialOffersContentReceiver>();
        stuff.Add<TutorialRewardsStuffReceiver>();
        stuff.Add<TutorialStartSquadReceiver>();
        stuff.Add<TutorialStagesStuffReceiver>();
        stuff.Add<DefaultTutorialsStuffReciever>();
        stuff.Add<FtueSpecificTutorialsStuffReciever>();
        stuff.Add<CharacterPowerCoeffReceiver>();
        stuff.Add<NPCKeysReceiver>();
        stuff.Add<NPCQuestReceiver>();
        stuff.Add<DungeonCombatBackgroundsReceiver>();
        stuff.Add<TavernContractsReceiver>();
        stuff.Add<ShopBarOffersReceiver>();
        stuff.Add<TalismanKeysReceiver>();
        stuff.Add<TalismanUpgradeExpReceiver>();
        stuff.Add<TalismanLevelsReceiver>();
        stuff.Add<TalismanBonusesReceiver>();
        stuff.Add<RatingLeagueTableReceiver>();
        stuff.Add<RatingSuperLeagueTableReceiver>();
        stuff.Add<RatingLeaguesChestsReceiver>();
        stuff.Add<RatingFakeSquadRolesReceiver>();
        stuff.Add<RatingFakeStatDistrReceiver>();
        stuff.Add<RatingFakeAiReceiver>();
        stuff.Add<RatingCalibrationReceiver>();
        stuff.Add<RatingSeasonRewardsReceiver>();
        stuff.Add<PlayerNameForbiddensReceiver>();
        stuff.Add<PromoterShopReceiver>();
        stuff.Add<CarNamePrefixesReceiver>();
        stuff.Add<CarNameSuffixesReceiver>();
        stuff.Add<ShopTalismanOffersReceiver>();
        stuff.Add<EquipmentCommonBaseBonusesReceiver>();
        stuff.Add<CraftItemBlueprintReceiver>();
        stuff.Add<CraftEquipmentBlueprintsReceiver>();
        stuff.Add<ShopGoldOffersReceiver>();
        stuff.Add<RatingFakeNamesReceiver>();
        stuff.Add<TavernContractsContentReceiver>();
        stuff.Add<CombatEnrageReceiver>();
        stuff.Add<TutorialFirstRecruitsReceiver>();
        stuff.Add<CraftReforgeCostReceiver>();
        stuff.Add<CraftNaniteKeysReceiver>();
        stuff.Add<CraftNaniteEffectsReceiver>();
        stuff.Add<SubscriptionContentReceiver>();
        stuff.Add<SubscriptionsKeysReceiver>();
        stuff.Add<BattleAnalyzerChargesReceiver>();
        stuff.Add<CityBuildingsUpgradeCostReceiver>();
        stuff.Add<PromoCodesKeysReceiver>();
        stuff.Add<PromoCodesRewardsReceiver>();
        stuff.Add<CharacterRewardsReceiver>();
        stuff.Add<DailyFuelReceiver>();
        stuff.Add<DailyHuntReceiver>();
        stuff.Add<DailyQuestsReceiver>();
        stuff.Add<DailyRewardDropReceiver>();
        stuff.Add<DailyRewardKeysReceiver>();
        stuff.Add<ShopOfferDailyReceiver>();

        foreach (string file in LocationFiles)
            stuff.Add(new LocationReceiver(file));
        return stuff;
    }
}
