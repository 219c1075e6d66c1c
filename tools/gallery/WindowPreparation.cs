using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Leaderboard;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;
using PlainItemState = Brassfold.Cinderlot.Model.Fsm.ItemInfo.ItemInfoState;
using WarehouseItemState = Brassfold.Cinderlot.Model.Fsm.Warehouse.ItemInfoState;

namespace Cinderlot.Gallery;

/// <summary>
/// Prepares the game for the windows that need it, for example by selecting the hero or item that the window shows. Often, this already
/// opens the window.
/// </summary>
internal static class WindowPreparation
{
    private static readonly string[] Opponents =
        ["GranRuckus", "Ovation", "TwoThumbs", "old_hob", "LotThirty", "sunday_boots", "Mrs_Kettle", "Thirteen", "goat33", "NiceTry"];

    private static readonly Dictionary<Type, Action<TestClient>> ByWindow = new()
    {
        [typeof(RewardState)] = game =>
        {
            game.Get<IRewardModel>().AddRewardToQueue(new(RewardSourceEnum.Quests)
            {
                Fame = 250,
                Heroes = [game.Get<ITavernModel>().FreeHeroes.First()],
                Items = [.. game.Get<IWarehouseModel>().Items.DistinctBy(item => item.Key).Take(6)],
                Currency = [new CurrencyInfo(CurrencyEnum.Soft, 12_500), new CurrencyInfo(CurrencyEnum.Hard, 15)],
                Resources = [new ResourceInfo(ResourceEnum.Fuel, 24), new ResourceInfo(ResourceEnum.Scrap, 180)],
            });
            game.Get<IAccessibilityStatesModel>().TryOpen();
        },
        [typeof(AddedStatsState)] = game =>
        {
            game.Get<IAddedStatsWindowModel>().AddStatsArgs(
                new(Find<ITalismanItem>(game), [new Stat(StatType.Critical, StatGroup.Chance, 3)]));
            game.Get<IAccessibilityStatesModel>().TryOpen();
        },
        [typeof(GlobalLeaderboardState)] = game => ShowRanking(game, LeaderboardType.Global, DowntownEntryState.OpenLeaderboard),
        [typeof(CurrentLeaderboardState)] = game => ShowRanking(game, LeaderboardType.Current, ArenaEntryState.OpenLeaderboard),
        [typeof(QuestDialogueState)] = ShowDialogue,
        [typeof(InmapQuestDalogueState)] = ShowDialogue,
        [typeof(DropInfoState)] = game => game.Get<IDropPoolModel>().ShowDropPool(Find<IChestItem>(game)),
        [typeof(PlainItemState)] = game => game.Get<IItemInfoModel>().SetItemForDisplay(Find<IItem>(game)),
        [typeof(ItemDropInfoWindowState)] = game => game.Get<IItemInfoModel>().SetItemForDisplay(Find<IItem>(game)),

        // Windows of the tavern
        [typeof(AddExtraTavernCapacityDialog)] = game => game.Get<ITavernViewModel>().PurchaseTavernCapacity(),
        [typeof(HeroInfoDialogState)] = game => ShowHero(game),
        [typeof(HeroStatsState)] = game => ShowHero(game).OpenHeroStatsInfo(),
        [typeof(SkillInfoInHeroInfoDialogState)] = game => ShowHero(game).ShowSkillInfo(0),
        [typeof(EquipmentWindowState)] = game => ShowHero(game).EquipmentCells[0].EquipmentViewModel.Value!.OnClick(),
        [typeof(PromoteHeroDialogState)] = game => ShowPromotion(game),
        [typeof(SkillInfoInHeroPromoteDialogState)] = game => ShowPromotion(game).PromoteHeroDataViewModels[0].ShowSkillInfo(0),
        [typeof(TalismanState)] = game =>
        {
            ShowHero(game).TalismanCells[0].EquipmentViewModel.Value!.OnClick();
            game.Get<IEquipmentSelectViewModel>().OpenUpgradeTalismanWindow();
        },

        // Windows for battle tactics
        [typeof(TacticsState)] = game => ShowTactics(game),
        [typeof(SelectTacticState)] = game => ShowTactics(game).OpenSelectTacticWindow(),
        [typeof(TacticPrioritySelectState)] = game => ShowTactics(game).OpenPrioritySelect(1),
        [typeof(TacticSkillSelectState)] = game => ShowTactics(game).OpenSkillSelect(1),
        [typeof(TacticHealtSelectState)] = game => ShowTactics(game).OpenHealthSelect(1),
        [typeof(TacticAmountSelectState)] = game => ShowTactics(game).OpenAmountSelect(1),

        // Windows for hiring recruits
        [typeof(TavernAvailableMercenariesState)] = game => ShowRecruits(game),
        [typeof(PurchaseMercenaryState)] = game => ShowRecruits(game).HireRecruit(game.Get<ITavernModel>().Recruits[0].Id),
        [typeof(SkillInfoInRecruitsDialogState)] = game =>
        {
            ITavernRecrutingViewModel recruits = ShowRecruits(game);
            recruits.SetSurrentSkillInfo(recruits.Recruits[0].Skills[0], recruits.Recruits[0]);
            recruits.ShowSkillInfoWindow();
        },
        [typeof(ContractSelectState)] = game => ShowRecruits(game).TicketMercenaryGeneration(),

        [typeof(DismissHeroDialogState)] = game => game.Get<ITavernViewModel>().DismissHero(FindHero(game, "Petra")),
        [typeof(DissmisHeroTavernAndExpandInventoryDialogueState)] = game =>
            game.Get<ITavernViewModel>().SetCurrentHero(FindHero(game, "Petra")),

        // Windows of the hospital and the manor
        [typeof(ConfirmHealForHardDialogState)] = game =>
            game.Get<IHospitalViewModel>().Heal(game.Get<IHospitalViewModel>().Heroes[0].Hero),
        [typeof(ConfirmHealAllDialogState)] = game => game.Get<IHospitalViewModel>().HealAll(),
        [typeof(HospitalConfirmationAdsState)] = game =>
            game.Get<IHospitalViewModel>().HealForAds(game.Get<IHospitalViewModel>().Heroes[0].Hero),
        [typeof(UpgradeManorStorageDialogState)] = game => game.Get<IManorViewModel>().ResourcesInfoItems[0].UpgradeStorage(),

        // Windows of the warehouse
        [typeof(WarehouseItemState)] = game => game.Get<IWarehouseViewModel>().CurrentItems[0].OnClick(),
        [typeof(GeneralInventoryExpandState)] = game => game.Get<IWarehouseViewModel>().DoExpandAction(),
        [typeof(EquipmentInventoryExpandState)] = game =>
        {
            game.Get<IWarehouseViewModel>().OpenEquipmentTab();
            game.Get<IWarehouseViewModel>().DoExpandAction();
        },

        [typeof(ItemReforgeState)] = game =>
        {
            game.Get<IWarehouseViewModel>().OpenEquipmentTab();
            game.Get<IWarehouseViewModel>().CurrentItems.First(item => item.Key == "weapon_quiet_crossbow").OnClick();
            game.Stage.RunFor(0.3);
            game.Stage.Tap("reroll");
        },
        [typeof(ItemReforgeResultState)] = game =>
        {
            game.Stage.Tap("reforge_nanite_select");
            game.Get<IReforgeNaniteViewModel>().Nanites.First(powder => powder.Key == "nanite_blue_rare").OnClick();
            game.Stage.RunFor(0.2);
            game.Stage.Tap("general_use");
            game.Stage.Tap("reforge_action_button");
            game.RunUntil(() => !game.Get<IItemReforgeModel>().RepeatInProgress.Value);
            game.Stage.RunFor(8);
        },
        [typeof(ValuableLossDialogueState)] = game =>
            game.Get<LossConfirmation>().Confirm(isValuable: true, "question_precious_goes", () => { }),
        [typeof(SelectNaniteState)] = game => game.Stage.Tap("reforge_nanite_select"),
        [typeof(NaniteFilterState)] = game => game.Stage.Tap("general_sorting"),

        // Windows of the workshop
        [typeof(DrawingsState)] = game => game.Get<IHubViewModel>().OpenTab(DrawingTypeEnum.Weapon),
        [typeof(EquipmentCraftState)] = game => ShowDesign(game, DrawingTypeEnum.Weapon),
        [typeof(RaritySelectState)] = game => ShowDesign(game, DrawingTypeEnum.Weapon).SelectRarity(),
        [typeof(ModSelectState)] = game => ShowDesign(game, DrawingTypeEnum.Weapon).SelectMod(0),
        [typeof(ModInfoState)] = game =>
        {
            ShowDesign(game, DrawingTypeEnum.Weapon).SelectMod(0);
            game.Get<IModSelectWindowViewModel>().ModPanels[0].ModReceipts[0].OnClick();
        },
        [typeof(CraftResultState)] = game =>
        {
            ShowDesign(game, DrawingTypeEnum.Weapon).Craft();
            game.RunUntil<CraftResultState>();
            game.Stage.RunFor(6); // waits until the animation of the new item has ended
        },
        [typeof(CraftState)] = game => ShowDesign(game, DrawingTypeEnum.Material),

        // Windows for missions and for the shop
        [typeof(MissionInfoState)] = game =>
        {
            game.Get<IAvailableMissionsWindowViewModel>().AvailableMissions[0].ActionButtonPressed();
            game.Stage.RunFor(0.3);
            game.Stage.Tap("jobsboard_squad_fill");
            game.Stage.RunFor(4); // waits until the message has disappeared
        },
        [typeof(CompleteMissionAndExpandInventoryDialogueState)] = game =>
            game.Get<IAvanpostModel>().SelectedMissionForComplete = game.Get<IAvanpostModel>().ActiveMissions[0],
        [typeof(ForceMissionCompleteConfirmationState)] = game =>
        {
            game.Get<IAvailableMissionsWindowViewModel>().ActiveMissionsButtonPressed();
            game.Stage.RunFor(0.3);
            game.Get<IActiveMissionsWindowViewModel>().CompleteAllMissionsButtonPressed();
        },
        [typeof(MissionUnlockConfirmationState)] = game =>
            game.Get<IAvailableMissionsWindowViewModel>().AvailableMissions.First(job => job.IsLocked).ActionButtonPressed(),
        [typeof(ForceMissionsRefreshConfirmationState)] = game => game.Get<IAvailableMissionsWindowViewModel>().ForceRefreshMissions(),
        [typeof(ShopEntryRefreshState)] = game => game.Get<IShopViewModel>().Refresh(),
        [typeof(ItemProductInfoState)] = game =>
            game.Get<IShopViewModel>().ShowOfferInfo(game.Get<IShopViewModel>().SoftCommonOffers[0].Id),

        [typeof(StarterPack2State)] = game => ShowOffer(game),
        [typeof(SpecialOfferItemContentDetailsState)] = ShowOffer<SpecialOfferItemContentDetailsState>,
        [typeof(SpecialOfferEquipmentItemContentDetailsState)] = ShowOffer<SpecialOfferEquipmentItemContentDetailsState>,
        [typeof(SpecialOfferCharacterContentDetailsState)] = ShowOffer<SpecialOfferCharacterContentDetailsState>,

        [typeof(TrialStoreState)] = game =>
        {
            ShowOffer(game);
            game.Get<INestedStateMachine>().Event(new TrialStoreQuestion("offer_field_surgeon_name", () => { }));
        },

        // Windows of battles and for loot
        [typeof(CharInfoInBattleState)] = game =>
        {
            var field = new TestBattle(game);
            field.ChangeOnServer(battle =>
            {
                foreach (var hero in battle.HeroesSquad)
                {
                    field.AddEffect(hero, EffectTypeEnum.Taunt);
                    field.AddEffect(hero, EffectTypeEnum.Buff, amount: -40);
                    field.AddEffect(hero, EffectTypeEnum.Dmg_Timed, amount: 6, stat: StatType.ThermicalDamage);
                    field.AddEffect(hero, EffectTypeEnum.Debuff, amount: 0.25m, stat: StatType.Speed);
                }
            });
            game.RunUntil<UserSelectSkillState>();
            game.Get<IBattleModel>().ShowCreatureInfo(game.Get<IBattleModel>().CurrentActiveCreature.Value!);
        },

        [typeof(VictoryState)] = game => Fight(game, isWon: true),
        [typeof(DefeatState)] = game => Fight(game, isWon: false),
        [typeof(BattleVictoryState)] = game => FightBout(game, isWon: true),
        [typeof(BattleDefeatState)] = game => FightBout(game, isWon: false),
        [typeof(BattleAnalyzerState)] = ShowForecast,
        [typeof(LootSyncState)] = SearchLoot,
        [typeof(ExpeditionInventoryState)] = game =>
        {
            SearchLoot(game);
            game.Get<ILootSyncModel>().DiscardTrash(); // the player loses the remaining loot
            game.Settle();
        },
        [typeof(ItemSyncInfoState)] = game => game.Get<IItemInfoModel>().SetItemForDisplay(game.Get<ILootSyncModel>().CarTrunk[0]),

        [typeof(ServerMaintenanceState)] = game =>
        {
            game.Host.Settings.MaintenanceUntil = game.Host.Clock.GetUtcNow().AddHours(2);
            game.RequestsEndpoints = true;
            game.Launch().RunUntil<ServerMaintenanceState>();
        },

        // Windows for extending the running time of the battle analyzer
        [typeof(DowntownBuyBattleAnalyzerConfirmationState)] = game => Charge<DowntownBuyBattleAnalyzerState>(game).OnClickBuy(),
        [typeof(DowntownUseBattleAnalyzerConfirmationState)] = game => Charge<DowntownBuyBattleAnalyzerState>(game).OnClickUse(),
        [typeof(MapBuyBattleAnalyzerConfirmationState)] = game => Charge<MapBuyBattleAnalyzerState>(game).OnClickBuy(),
        [typeof(MapUseBattleAnalyzerConfirmationState)] = game => Charge<MapBuyBattleAnalyzerState>(game).OnClickUse(),

        // Windows for cars
        [typeof(ExpeditionReturnState)] = game => game.Get<IGarageModel>().ReturnPopupCarIndex = 1,
        [typeof(AddFuelDialogState)] = game => game.Get<IExpeditionViewModel>().OpenAddFuel(),
        [typeof(UpgradeCarState)] = game =>
        {
            game.Get<IExpeditionViewModel>().OpenGarage();
            game.Get<IGarageViewModel>().StatPanelClick(CarStatsEnum.Fuel);
        },
    };

    /// <summary>
    /// Returns the game state in which the preparation of a window begins. It differs from the state of the window for arena battles and
    /// for the maintenance screen.
    /// </summary>
    public static Type StartOf(GalleryWindow entry) =>
        entry.Window == typeof(BattleVictoryState) || entry.Window == typeof(BattleDefeatState) ? typeof(ArenaState)
        : entry.Window == typeof(ServerMaintenanceState) ? typeof(DowntownState)
        : entry.Place;

    public static void Go(TestClient game, Type window) => ByWindow.GetValueOrDefault(window)?.Invoke(game);

    private static void ShowOffer(TestClient game, int index = 0)
    {
        var shop = game.Get<IShopModel>();
        ulong offer = shop.SpecialOffers[index].Id;
        shop.SpecialOfferShown(offer); // starts the timer of the offer
        game.Settle();
        shop.ShowSpecialOfferPopup(offer, OfferShowEnum.small_label);
    }

    /// <summary>
    /// Opens the window with the details of an item in a special offer. Tries all items until one opens this type of window.
    /// </summary>
    private static void ShowOffer<TDetails>(TestClient game)
    {
        for (int index = 0; index < game.Get<IShopModel>().SpecialOffers.Count; index++)
        {
            ShowOffer(game, index);
            foreach (var content in game.Get<ISpecialOfferPopupViewModel>().Content.Value.OfType<ICellContentClickHandlerViewModel>())
            {
                content.OnClick();
                if (game.Window is TDetails) return;
                if (game.Window is not StarterPack2State) game.Get<IGlobalBackViewModel>().Back();
            }

            game.Get<IGlobalBackViewModel>().Back();
        }
    }

    private static T Find<T>(TestClient game) where T : IItem => game.Get<IWarehouseModel>().Items.OfType<T>().First();

    /// <summary>Searches for loot next to the car, and loads some of it.</summary>
    private static void SearchLoot(TestClient game)
    {
        game.Get<ILootSyncModelInternal>().CheckForLoot();
        game.RunUntil(() => game.Get<ILootSyncModel>().Loot.Count > 0);
        foreach (IItem find in game.Get<ILootSyncModel>().Loot.Take(4).ToArray()) game.Get<ILootSyncModel>().MoveToTrunk(find.Id);
    }

    private static void Fight(TestClient game, bool isWon)
    {
        var field = new TestBattle(game);
        if (isWon) field.KillEnemies().Fight();
        else field.Surrender();
        game.Stage.RunFor(4);
    }

    private static void FightBout(TestClient game, bool isWon)
    {
        game.Settle();
        game.Stage.RunFor(0.5);
        game.Stage.Tap("arena_fight_button_label");
        game.RunUntil<UpdateQueueViewState>();
        Fight(game, isWon);
    }

    /// <summary>Places a squad on the map and opens the forecast of the battle against it.</summary>
    private static void ShowForecast(TestClient game)
    {
        new TestBattle(game).PlaceEnemies("squad_ridgebacks_all");
        game.Get<IBattleAnalyzerModel>().Analyze(fromTutorial: false);
        game.Get<INestedStateMachine>().Event(MapState.ToBattleAnalyzerWithAnimation);
        game.Get<INestedStateMachine>().Event(MapWaitAnimationState.AnimationDone);
        game.Settle();
        game.Stage.RunFor(3);
    }

    /// <summary>Shows a dialogue with several earlier lines.</summary>
    private static void ShowDialogue(TestClient game)
    {
        var quests = game.Get<IQuestManagerInternal>();
        AddLine("quest_5005_10b");
        quests.AddDialogueNote(NoteFactory.CreateNpcQuestMenuNote("quest_5005_10b_answer_2"));
        AddLine("quest_5005_10c");
        quests.AddDialogueNote(new AddedItemsQuestMenuNote
        {
            Currencies = new Dictionary<CurrencyEnum, int> { [CurrencyEnum.Soft] = 250, [CurrencyEnum.Exp] = 40 },
        });
        quests.AddDialogueNote(new ChangeHpQuestMenuNote(-10, [.. game.Get<ITavernModel>().FreeHeroes.Take(4)]));
        quests.SetDialogueOptions(
        [
            new Option(1, "quest_5005_10c_answer_1", "", []),
            new Option(2, "quest_5005_10b_answer_3", "", [new Condition(13, ["Strength", "60"], Available: false, null)]),
        ]);

        void AddLine(string line) => quests.AddDialogueNote(new NpcQuestMenuNote(line, "npc_hum_name", "person_hum", hasNpcIcon: true));
    }

    private static void ShowRanking(TestClient game, LeaderboardType type, EventArgs open)
    {
        game.Get<INestedStateMachine>().Event(open);
        game.Settle();
        int place = 16;
        int elo = 1623;
        game.Get<ILeaderboardModelInternal>().SetupLeaderboard(
            type,
            Opponents.Select(name => new LeaderboardPlayer(++place, name, elo -= 15, MyPlayer: name == "LotThirty")),
            playersAbove: true,
            playersBelow: true);
        game.Get<ILeaderboardModelInternal>().UpdateMyPosition(new(21, "LotThirty", 1548, MyPlayer: true));
    }

    private static IChargeItemViewModel Charge<TShop>(TestClient game)
    {
        var windows = (StateMachine)game.Get<INestedStateMachine>();
        windows.Jump(typeof(TShop), new BackStateLayerArgs(windows.CurrentState!.GetType(), layer: 1));
        return game.Get<IBuyBattleAnalyzerViewModel>().ChargeItems.Value![0];
    }

    private static IHeroInfoViewModel ShowHero(TestClient game, IHero? selected = null)
    {
        game.Get<ITavernViewModel>().SetCurrentHero(selected ?? FindHero(game, "Kestrel"));
        game.Get<ITavernViewModel>().ShowHeroInfo();
        return game.Get<IHeroInfoViewModel>();
    }

    private static IHero FindHero(TestClient game, string name) => game.Get<ITavernModel>().FreeHeroes.First(hero => hero.Name == name);

    private static ITacticsWindowViewModel ShowTactics(TestClient game)
    {
        ShowHero(game).ShowTactics();
        return game.Get<ITacticsWindowViewModel>();
    }

    private static IPromoteHeroViewModel ShowPromotion(TestClient game)
    {
        ShowHero(game, game.Get<ITavernModel>().FreeHeroes.First(hero => hero.MasterLevelUpgradeRequired.Value)).UpgradeHeroSucess();
        game.RunUntil<PromoteHeroDialogState>();
        return game.Get<IPromoteHeroViewModel>();
    }

    private static IEquipmentCraftWindowViewModel ShowDesign(TestClient game, DrawingTypeEnum category)
    {
        game.Get<IHubViewModel>().OpenTab(category);
        IDrawingsViewModel designs = game.Get<IDrawingsViewModel>();
        designs.OnReceiptClick(designs.Receipts[0].Key);
        return game.Get<IEquipmentCraftWindowViewModel>();
    }

    private static ITavernRecrutingViewModel ShowRecruits(TestClient game)
    {
        game.Get<ITavernViewModel>().ShowAvailableMercenaries();
        return game.Get<ITavernRecrutingViewModel>();
    }
}
