namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The models and fields that a <see cref="Portrait"/> leaves out, since a login rightly does not bring them back.</summary>
internal static class Omissions
{
    private static readonly HashSet<string> Names =
    [
        // Of the device and the connection, not of the player.
        "HeadlessDevice", "AccountManager", "PingStatisticsModel", "NewNotificationProvider", "Wallet.lastPaymentId", "Location.IsNew",
        "HospitalModel.newcomers", "HospitalModel.updateTimer", "PromocodeModel.requestLimit", "PromocodeModel.promoCodeStatus",
        "MapModel.backgrounds",

        // Which window is open, what it shows and what is selected in it.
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
        .. Of("QuestManager", "Active", "options", "dialogueNotes", "moneyInTalk", "favoriteQuestId"),
        "Shop.reservedOffer",
        .. Of("ShopModel", "reservedOffers", "tab"),
        .. Of("TacticsModel", "currentTactic", "currentNode"),
        .. Of("TalismanWindowModel", "currentTalisman", "heroId", "location", "tab"),
        .. Of("TavernModel", "currentHero", "currentItem", "currentRecruit", "selectedSlotEnum", "SelectedSlotIndex"),
        .. Of("TavernModel", "filter", "filtersByRarity", "allFiltersByRarity", "filtersByHeroClass", "allFiltersByHeroClass"),
        .. Of("TavernRecrutingModel", "chansePanelVisibility", "refreshButtonsPanelVisibility", "contractItemId"),
        .. Of("TutorialModel", "shown", "iconID", "messageKey", "messagePosition", "overlay", "areas", "raycastTarget", "goesOnAnywhere"),
        "UpgradeCarWindowModel.shownReceipt",
        .. Of("WarehouseModel", "openTab", "isSortingButtonActive"),
        .. Of("WorkshopModel", "PrevEquipmentCraftDrawingKey", "PrevEquipmentCraftModKeys", "PrevEquipmentCraftRarity"),

        // How the car is being steered, and what the screen has lifted of the fog.
        .. Of("MapModel", "InputEnable", "MovementStopped", "DiscardPath", "QuestChipChecked", "RecallChipChecked", "distilledFuel"),
        "MapModel.pressedCell",
        .. Of("LocationModel", "pathDrawer", "fullPath", "PathAfterBattle", "skullsAtStart", "startPlayerPosition", "startPlayerRotation"),
        "MonsterChipData.IsHidden", "QuestChipData.IsHidden",

        // Only the town's garage looks whether a car has arrived, so a login on the road shows it on its way again.
        // Its crew is held against the record.
        .. Of("PlayerCar", "state", "ReturningTime", "heroesWaitForUnloadCar", "heroesPushCar"),

        // Left from the last trip until the next one brings its own.
        .. Of("MapModel", "carInExpeditionIndex", "currentCarFuel", "evacuationAd", "evacuationPrice"),

        // In the portrait by another path already, or the same for every player and large.
        "Creature.EquipmentStats", "Creature.TalismansStats", "DailyQuestsModel.entities", "DrawMapParams.PatencyMap",
        "SpecialOfferGroup.ID",
        .. Of("CreatureStatsSum`2", "creatureStatsProvider", "equipmentStatsProvidersHolder", "talismanStatsProvider"),

        // Worked out when first asked for, or anew each second.
        "AdCooldownModelInternal.nextExpiry", "TalismanLevelStuff.experienceByRarity", "LevelContainer.levelsStuffs",
        "HospitalModel.healAllPrice", "HospitalModel.lastPrice",

        // The message that a timer, a price or a list started from; these themselves are in the portrait.
        .. Of("AvanpostStartData", "DeliveryTimer", "MissionsLimitRefreshTimeLeft"),
        .. Of("AvanpostStartData", "MissionsLimitUsed", "ActiveMissions", "UnlockSlotPrice"),
        .. Of("ArenaStartData", "DailyRewardTimer", "SeasonTimer"),
        .. Of("SpecialOffer", "ActivatingDelayMilliseconds", "DurationMilliseconds"),
        "GarageTerms.BuyCarPrice", "TaskInfo.Progress",

        // Previews that no message renews: of the levels that a talisman has passed since, and of what a better smith would make.
        "TalismanItem.ShowingBonuses", "EquipmentItemOfferContent.Stats", "BlueprintOfferContent.Stats",
        "DrawingOfferContent.StatIntervals",

        // Held against the record only. Goods on display get new ids at each login; a login is itself a daily task, shows the offer
        // that is due and goes on with a battle; and it does not bring lessons and quests that are over.
        "Item.Id", "Item.EntityKey", "Offer.Id", "TaskInfoModel.progress", "SpecialOffer.wasShown", "SpecialOffer.endTimer", "BattleModel",
        "StepQueueModel", "TutorialModel.infos", "NpcWindowModel.npcs",
    ];

    /// <summary>The names above that nothing bears any more. They excuse nothing, and would hide a new field of that name.</summary>
    public static string[] Stale { get; } = [.. Names.Except(ModelTypes().SelectMany(NamesIn))];

    /// <summary>Single entries of the same kind: of this video a login in town says nothing, since only the map offers it.</summary>
    public static string[] Entries { get; } = ["AdCooldownModelInternal.cooldowns[map_force_evacuation]"];

    /// <summary>A login brings the deliveries that are due: each timer, and what is new once it has moved on.</summary>
    public static (string Timer, string[] Renews)[] Deliveries { get; } =
    [
        ("ManorModel.deliveryTimer", ["ManorModel.resources", "GarageModel.fuelForTrip"]),
        ("PvPEnergyRegenModel.timer", ["ManorModel.resources"]),
        ("TavernModel.deliveryTimer", ["TavernModel.recruits", "TavernModel.nobodyOnOffer", "TavernRecrutingModel"]),
        ("AvanpostModel.delivery.timer", Of("AvanpostModel", "availableMissions", "forceRefreshPrice", "factions")),
        ("AvanpostModel.ResetLimitIn", ["AvanpostModel.missionsLimitUsed"]),
        ("ShopModel.delivery.timer", Of("ShopModel", "softCommonOffers", "hardCommonOffers", "softRefreshPrice", "hardRefreshPrice")),
        ("Shop.delivery.timer", Of("Shop", "offers", "victoryTokenRefresh", "VictoryTokenRefresh", "hardRefresh", "HardRefresh")),
        ("DailyQuestsModel.day.timer", ["DailyQuestsModel.day"]),
        ("DailyQuestsModel.week.timer", ["DailyQuestsModel.week"]),
        ("ArenaModel.dailyRewardTimer", Of("ArenaModel", "dailyWinsAmount", "dailyRewardTaken")),
    ];

    public static bool Has(Type model) => Names.Contains(model.Name);

    public static bool Has(Type owner, string field) => Names.Contains($"{owner.Name}.{field}");

    private static IEnumerable<Type> ModelTypes() =>
        from type in new[] { typeof(Model.Client.ClientSession), typeof(Msg.PlayerInitData), typeof(Mathf), typeof(Stage) }
        from model in type.Assembly.GetTypes()
        select model;

    private static IEnumerable<string> NamesIn(Type type) =>
        type.GetFields(Portrait.Own).Select(field => $"{type.Name}.{Portrait.NameOf(field)}").Prepend(type.Name);

    private static string[] Of(string owner, params string[] fields) => [.. fields.Select(field => $"{owner}.{field}")];
}
