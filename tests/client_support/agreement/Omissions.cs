namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Lists the models and fields that a <see cref="ModelSnapshot"/> leaves out, mostly because their values may correctly differ after a
/// login.
/// </summary>
internal static class Omissions
{
    private static readonly HashSet<string> Names =
    [
        // Left out because these belong to the device, the connection or the running game, not to the player's data.
        "HeadlessDevice", "AccountManager", "PingStatisticsModel", "NewNotificationProvider", "Wallet.lastPaymentId", "Location.IsNew",
        "HospitalModel.updateTimer", "PromocodeModel.requestLimit", "PromocodeModel.promoCodeStatus", "MapModel.backgrounds",

        // Left out because these describe the open window, its content and its selection, which are not restored by a login.
        "MainStateMachine", "NestedStateMachine", "AccessibilityStatesModel", "AddedStatsWindowModel", "RewardModel", "LootSyncModel",
        "EquipmentCraftWindowModel", "PromoteHeroModel",
        .. Of("ArenaModel", "slots", "SelectedHeroPanelIndex", "battleResult", "allPlayersCount"),
        .. Of("AvanpostModel", "slots", "SelectedHeroPanelIndex", "missionInfo", "reservedMissionId"),
        .. Of("AvanpostModel", "SelectedMissionForComplete", "adSelectedMissionIndex", "lastPriceForAllMissions"),
        .. Of("BattleAnalyzerModel", "heroes", "enemies", "condition", "selectedKey"),
        .. Of("GarageModel", "slots", "SelectedHeroPanelIndex", "SelectedExpeditionCarIndex"),
        .. Of("GarageModel", "SelectedForRenameCarIndex", "ReturnPopupCarIndex", "offeredFuel"),
        .. Of("HospitalModel", "selectedHeroId", "selectedHeroHealPrice"),
        .. Of("ItemReforgeModel", "Item", "Price", "SelectedNanite", "shownNanite", "isCanPayPrice"),
        .. Of("LeaderboardModel", "current", "global", "myPosition"),
        "ManorModel.currentStorageData",
        .. Of("NpcWindowModel", "openedQuestId", "dialogueNotes", "options"),
        .. Of("QuestManager", "Active", "options", "dialogueNotes", "moneyInDialogue", "favoriteQuestId"),
        "Shop.reservedOffer",
        .. Of("ShopModel", "reservedOffers", "tab"),
        .. Of("TacticsModel", "currentTactic", "currentNode"),
        .. Of("TalismanWindowModel", "currentTalisman", "heroId", "location", "tab"),
        .. Of("TavernModel", "currentHero", "currentItem", "currentRecruit", "selectedSlotEnum", "SelectedSlotIndex"),
        .. Of("TavernModel", "filter", "appliedBoxes"),
        .. Of("TavernModel", "filtersByRarity", "allFiltersByRarity", "filtersByHeroClass", "allFiltersByHeroClass"),
        .. Of("TavernRecrutingModel", "chansePanelVisibility", "refreshButtonsPanelVisibility", "contractItemId"),
        .. Of("TutorialModel", "shown", "iconID", "messageKey", "messagePosition", "overlay", "areas", "raycastTarget"),
        "TutorialModel.continuesOnAnyTap",
        "UpgradeCarWindowModel.shownReceipt",
        .. Of("WarehouseModel", "openTab", "isSortingButtonActive"),
        .. Of("WorkshopModel", "PrevEquipmentCraftDrawingKey", "PrevEquipmentCraftModKeys", "PrevEquipmentCraftRarity"),

        // Left out because these describe how the player steers the car, the last brewing of fuel, and the fog that the client has removed
        // from the map.
        .. Of("MapModel", "InputEnable", "MovementStopped", "DiscardPath", "QuestChipChecked", "RecallChipChecked", "distilledFuel"),
        "MapModel.pressedCell",
        .. Of("LocationModel", "pathDrawer", "fullPath", "PathAfterBattle", "skullsAtStart", "startPlayerPosition", "startPlayerRotation"),
        "MonsterChipData.IsHidden", "QuestChipData.IsHidden",

        // Left out because the client shows a returned car as still driving after a login on the map. Only the garage checks whether a car
        // has arrived. The heroes in the car are compared with the server's record.
        .. Of("PlayerCar", "state", "ReturningTime", "heroesWaitForUnloadCar", "heroesPushCar"),

        // Left out because these keep the values of the last trip until the next trip begins. After a restart of the game, they are empty.
        .. Of("MapModel", "carInExpeditionIndex", "currentCarFuel", "evacuationAd", "evacuationPrice"),

        // Left out because their values are also recorded under another path, or because they are large and equal for all players.
        "Creature.EquipmentStats", "Creature.TalismansStats", "DailyQuestsModel.entities", "DrawMapParams.PatencyMap",
        "HospitalModel.newHeroes", "SpecialOfferGroup.ID",
        .. Of("CreatureStatsSum`2", "creatureStatsProvider", "equipmentStatsProvidersHolder", "talismanStatsProvider"),

        // Left out because the client calculates them only at certain times, for example when they are first needed or once per second.
        "AdCooldownModelInternal.nextExpiry", "TalismanLevelStuff.experienceByRarity", "LevelContainer.levelsStuffs",
        "HospitalModel.healAllPrice", "HospitalModel.lastPrice",

        // Left out because these are only the received values from which the client creates timers, prices and lists. The created objects
        // are recorded, or compared with the server's record.
        .. Of("AvanpostStartData", "DeliveryTimer", "MissionsLimitRefreshTimeLeft"),
        .. Of("AvanpostStartData", "MissionsLimitUsed", "ActiveMissions", "UnlockSlotPrice"),
        .. Of("ArenaStartData", "DailyRewardTimer", "SeasonTimer"),
        .. Of("SpecialOffer", "ActivatingDelayMilliseconds", "DurationMilliseconds"),
        "GarageTerms.BuyCarPrice", "TaskInfo.Progress",

        // Previews of talismans and goods. They may be outdated, because no message updates them when a talisman or the blacksmith reaches
        // a new level.
        "TalismanItem.ShowingBonuses", "EquipmentItemOfferContent.Stats", "BlueprintOfferContent.Stats",
        "DrawingOfferContent.StatIntervals",

        // Compared only with the server's record, because a login changes these values: goods get new IDs, the daily task for logins
        // progresses, the due offer is shown, and a battle continues. Finished tutorials and quests are missing after a login.
        "Item.Id", "Item.EntityKey", "Offer.Id", "TaskInfoModel.progress", "SpecialOffer.wasShown", "SpecialOffer.endTimer", "BattleModel",
        "StepQueueModel", "TutorialModel.infos", "NpcWindowModel.npcs",
    ];

    /// <summary>
    /// Single list entries that are left out. The cooldown of the video for evacuations is missing after a login in town, because only the
    /// map offers this video.
    /// </summary>
    public static string[] Entries { get; } = ["AdCooldownModelInternal.cooldowns[map_force_evacuation]"];

    /// <summary>
    /// Each timer with the fields that the server renews when it fires. If a timer has fired between two snapshots, these fields may
    /// differ.
    /// </summary>
    public static (string Timer, string[] Renews)[] Deliveries { get; } =
    [
        ("ManorModel.deliveryTimer", ["ManorModel.resources", "GarageModel.fuelForTrip"]),
        ("PvPEnergyRegenModel.timer", ["ManorModel.resources"]),
        ("TavernModel.freeRefresh", ["TavernModel.recruits", "TavernModel.hasNoRecruits", "TavernRecrutingModel"]),
        ("AvanpostModel.freeRefresh.timer", Of("AvanpostModel", "availableMissions", "forceRefreshPrice", "factions")),
        ("AvanpostModel.ResetLimitIn", ["AvanpostModel.missionsLimitUsed"]),
        ("ShopModel.freeRefresh.timer", Of("ShopModel", "softCommonOffers", "hardCommonOffers", "softRefreshPrice", "hardRefreshPrice")),
        ("Shop.freeRefresh.timer", Of(
            "Shop", "offers", "victoryTokenRefreshPrice", "VictoryTokenRefreshIndex", "hardRefreshPrice", "HardRefreshIndex")),
        ("DailyQuestsModel.day.timer", ["DailyQuestsModel.day"]),
        ("DailyQuestsModel.week.timer", ["DailyQuestsModel.week"]),
        ("ArenaModel.dailyRewardTimer", Of("ArenaModel", "dailyWinsAmount", "dailyRewardTaken")),
    ];

    /// <summary>
    /// Names in these lists that no longer exist in the models. They are useless and would hide a new field with the same name.
    /// </summary>
    public static string[] Stale { get; } = [.. Names.Concat(Deliveries.SelectMany(FieldsIn)).Except(ModelTypes().SelectMany(NamesIn))];

    public static bool Has(Type model) => Names.Contains(model.Name);

    public static bool Has(Type owner, string field) => Names.Contains($"{owner.Name}.{field}");

    private static IEnumerable<string> FieldsIn((string Timer, string[] Renews) delivery) =>
        delivery.Renews.Append(string.Join('.', delivery.Timer.Split('.').Take(2)));

    private static IEnumerable<Type> ModelTypes() =>
        from type in new[] { typeof(Model.Client.ClientSession), typeof(Msg.PlayerInitData), typeof(Mathf), typeof(Stage) }
        from model in type.Assembly.GetTypes()
        select model;

    private static IEnumerable<string> NamesIn(Type type) =>
        type.GetFields(ModelSnapshot.Own).Select(field => $"{type.Name}.{ModelSnapshot.NameOf(field)}").Prepend(type.Name);

    private static string[] Of(string owner, params string[] fields) => [.. fields.Select(field => $"{owner}.{field}")];
}
