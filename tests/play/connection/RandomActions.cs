using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Simulates a player in town who selects random actions that the models allow.</summary>
internal sealed class RandomActions(TestClient game, System.Random random)
{
    /// <summary>The kinds of actions that the player has done.</summary>
    public HashSet<string> Kinds { get; } = [];

    /// <summary>Gives the player something to do in every building.</summary>
    public static void Equip(Seed seed, TimeProvider clock)
    {
        seed.FillTavern(10).Injure(TimeSpan.FromHours(2), clock).Injure(TimeSpan.FromHours(9), clock).Injure(TimeSpan.FromDays(2), clock);
        var dueForPromotion = seed.Player.Heroes[^1];
        while (!dueForPromotion.MasterLevelUpgradeRequired) dueForPromotion.LevelUp();
        seed.Give("questitem_manual", 20).Give("talisman_bath_duck").Give("talisman_lighter");
        seed.Set(ResourceEnum.Scrap, 20_000).Set(ResourceEnum.ArenaInterst, 0).Give("material_plate_common", 12).Give("contract_rare", 2);
        foreach (string gear in (string[])["weapon_loud_pistol", "weapon_quiet_crossbow", "weapon_second_hand_rifle"])
            seed.GiveEquipment(gear).GiveEquipment(gear).GiveEquipment(gear);
        foreach (ResourceEnum resource in (ResourceEnum[])[ResourceEnum.Fuel, ResourceEnum.Scrap])
            seed.Player.Manor.GetBuilding(resource).AddMaxWorkers(2);
    }

    public void RunNext()
    {
        // Selects the kind of action first. Otherwise, the many items in the warehouse would make all other actions rare.
        Choice[] offered =
        [
            .. InTavern(), .. InManor(), .. InWarehouse(), .. InWorkshop(), .. InGarage(), .. InShop(), .. AtOutpost(), .. InArena(),
            .. WithHeroes(), .. InHospital(), .. InQuestLog(), new("wait", Wait),
        ];
        Choice choice = Pick(Pick(offered.GroupBy(each => each.Kind)));
        Kinds.Add(choice.Kind);
        choice.Do();
    }

    private IEnumerable<Choice> InTavern()
    {
        ITavernModel tavern = game.Get<ITavernModel>();
        ITavernRecrutingModel recruiting = game.Get<ITavernRecrutingModel>();
        if (CanPay(game.Get<ITavernUpgradeModel>().UpgradeCost.Value) && !tavern.IsMaxLevel.Value)
            yield return new("upgrade the tavern", game.Get<ITavernUpgradeModel>().UpgradeLevel);
        if (CanPay(tavern.AddExtraCapacityCost.Value)) yield return new("buy beds", tavern.PurchaseTavernCapacity);
        if (CanPay(recruiting.UpdateForSoftCurrencyPrice.Value))
            yield return new("new recruits", () => recruiting.ForceGenerateNewMercenaries(CurrencyEnum.Soft));
        foreach (IContractItem paper in game.Get<IWarehouseModel>().Items.OfType<IContractItem>())
            yield return new("contract", () => recruiting.SetContractItemId(paper.Id), recruiting.ForceGenerateNewMercenariesUsingContract);

        foreach (IRecruit recruit in tavern.Recruits.Where(_ => game.Get<IHeroesContainer>().EnoughSpace))
        {
            IPrice price = Pick([recruit.HirePriceSoft, recruit.HirePriceHard]);
            if (CanPay(price)) yield return new("hire", () => tavern.SetCurrentRecruit(recruit.Id), () => tavern.BuyHero(price));
        }
    }

    private IEnumerable<Choice> WithHeroes()
    {
        ITavernModel tavern = game.Tavern;
        foreach (IHero hero in tavern.FreeHeroes)
        {
            void Choose()
            {
                tavern.SetCurrentHero(hero);
                tavern.SelectedSlotIndex = 0;
            }

            bool canRise = !hero.MasterLevelUpgradeRequired.Value && hero.Level.Value < tavern.CurrentMaxHeroLevel.Value;
            if (canRise && CanPay(hero.UpgradePrice.Value)) yield return new("level up", Choose, tavern.LevelUpHero);
            if (hero.MasterLevelUpgradeRequired.Value) yield return new("promote", Choose, () => Promote(hero));
            if (hero.Talismans.TryGetValue(0, out ITalismanItem? charm))
                yield return new("take a talisman off", Choose, () => tavern.UnequipTalisman(charm.Id));
            foreach (ITalismanItem spare in game.Get<IWarehouseModel>().Items.OfType<ITalismanItem>())
                yield return new("put a talisman on", Choose, () => tavern.EquipTalisman(spare.Id));
            if (tavern.FreeHeroes.Count > tavern.SquadSize && hero.Equipment.Count == 0)
                yield return new("dismiss", Choose, tavern.DismissHero);

            if (hero.Equipment.TryGetValue(0, out IEquipmentItem? worn))
            {
                if (game.Get<IWarehouseModel>().HaveEnoughSpace([worn]))
                    yield return new("disarm", Choose, () => tavern.UnequipEquipment(worn.Id));
                continue;
            }

            foreach (IEquipmentItem weapon in game.Get<IWarehouseModel>().Items.OfType<IEquipmentItem>())
                if (weapon.Type == hero.ClassWeapon) yield return new("arm", Choose, () => tavern.EquipEquipment(weapon.Id));
        }
    }

    private void Promote(IHero hero)
    {
        game.Await(game.Session.GenerateDataToPromoteHeroDialog(hero.Id));
        IPromoteHeroData rank = Pick(game.Get<IPromoteHeroModel>().PromoteHeroData);
        if (CanPay(rank.UpgradePrice)) game.Session.PromoteHero(hero.Id, rank.Class);
    }

    private IEnumerable<Choice> InHospital()
    {
        IHospitalModel hospital = game.Get<IHospitalModel>();
        if (hospital.Heroes.Count > 0 && CanPay(hospital.HealAllPrice.Value)) yield return new("heal all", hospital.HealAllComfirm);
    }

    private IEnumerable<Choice> InQuestLog()
    {
        IDailyQuestsModel quests = game.Get<IDailyQuestsModel>();
        foreach (DailyGroupEnum page in (DailyGroupEnum[])[DailyGroupEnum.daily, DailyGroupEnum.weekly])
        {
            ITaskGroupModel tasks = page == DailyGroupEnum.daily ? quests.Day : quests.Week;
            if (tasks.RewardsList.Any(chest => chest.Threshold > tasks.RewardedScore.Value && chest.Threshold <= tasks.Score.Value))
                yield return new("open chests", () => quests.ConsumeRewards(page));
        }
    }

    private IEnumerable<Choice> InManor()
    {
        IManorModel manor = game.Get<IManorModel>();
        if (!manor.IsMaxValue.Value && CanPay(manor.UpgradeCost.Value)) yield return new("upgrade the barracks", manor.UpgradeLevel);

        foreach (IManorItemInfoModel building in manor.ResourcesInfoObjects)
        {
            IStorageData storage = building.StorageData;
            if (manor.FreeWorkers.Value > 0 && building.WorkersCount.Value < building.MaxWorkers.Value)
                yield return new("employ", building.AddWorker);
            if (building.WorkersCount.Value > 0) yield return new("send home", building.RemoveWorker);
            if (!storage.IsMaxLevel.Value && CanPay(storage.UpgradeCost.Value))
                yield return new("upgrade a storage", () => manor.SetStorageInfoData(storage), manor.UpgradeCurrentStorage);
        }
    }

    private IEnumerable<Choice> InWarehouse()
    {
        IWarehouseModel warehouse = game.Get<IWarehouseModel>();
        if (CanPay(warehouse.ExpandInventoryItemsHolderCapacityPrice.Value))
        {
            yield return new("buy room", warehouse.ExpandGeneralInventoryCapacity);
            yield return new("buy room", warehouse.ExpandEquipmentInventoryCapacity);
        }

        foreach (IItem item in warehouse.Items)
        {
            if (item is ILockableItem { IsLocked.Value: false } open) yield return new("lock", () => warehouse.Lock(open));
            if (item is ILockableItem { IsLocked.Value: true } locked) yield return new("unlock", () => warehouse.Unlock(locked));
            if (item is IRecyclableItem { CanBeRecycled.Value: true } junk)
                yield return new("recycle", () => game.Await(warehouse.Recycle(junk, force: random.Next(2) == 0)));
        }
    }

    private IEnumerable<Choice> InWorkshop()
    {
        IWorkshopModel workshop = game.Get<IWorkshopModel>();
        IWarehouseModel warehouse = game.Get<IWarehouseModel>();
        if (!workshop.IsMaxLevel.Value && CanPay(workshop.UpgradePrice.Value)) yield return new("upgrade the workshop", workshop.Upgrade);

        foreach (IReceipt receipt in workshop.Receipts.Where(each => each is Drawing && each.Unlocked.Value && CanPay(each.Price)))
        {
            if (receipt.Product is CraftMaterialProduct or ModProduct
                && warehouse.GeneralInventoryCount.Value < warehouse.GeneralInventoryCapacity.Value)
                yield return new("craft", () => game.Await(workshop.CraftItem(receipt.Key, 1)));
            if (receipt.Product is EquipmentProduct && warehouse.EquipmentInventoryCount.Value < warehouse.EquipmentInventoryCapacity.Value)
                yield return new("forge", () => game.Await(workshop.CraftEquipmentItem(receipt.Key, RarityEnum.Common, [])));
        }
    }

    private IEnumerable<Choice> InGarage()
    {
        IGarageModel garage = game.Get<IGarageModel>();
        if (CanPay(garage.NewCarPrice.Value))
            yield return new("buy a car", () => garage.BuyNewCar($"Car {garage.AllCars.Count}"));
        if (CanPay(garage.RenamePrice.Value))
            yield return new(
                "rename a car",
                () => garage.SelectedForRenameCarIndex = 0,
                () => garage.RenameCar($"Rust {random.Next(100)}"));
    }

    private IEnumerable<Choice> InShop()
    {
        IShopModel shop = game.Get<IShopModel>();
        if (!shop.CanPurchase.Value) yield break;

        if (CanPay(shop.SoftRefreshPrice.Value)) yield return new("new stock", shop.RefreshForSoft);
        foreach (ICommonOffer offer in shop.SoftCommonOffers.Concat(shop.HardCommonOffers).Where(each => CanPay(each.Price)))
            if (offer.OfferContent.All(Fits)) yield return new("buy", () => shop.Reserve(offer.Id), () => shop.Purchase(offer.Id, 1));
    }

    /// <summary>Whether there is space for a part of an offer. The game requires this for resources, but not for items.</summary>
    private bool Fits(IOfferContent content)
    {
        IManorModel manor = game.Get<IManorModel>();
        IWarehouseModel warehouse = game.Get<IWarehouseModel>();
        return content is IResourceOfferContent { ResourceType: var resource }
            ? manor.ResourcesInfoObjects.Any(
                store => store.ResourceType == resource && manor.Resources[resource].Value < store.ProductionCapacity.Value)
            : warehouse.GeneralInventoryCount.Value < warehouse.GeneralInventoryCapacity.Value
                && warehouse.EquipmentInventoryCount.Value < warehouse.EquipmentInventoryCapacity.Value;
    }

    private IEnumerable<Choice> AtOutpost()
    {
        IAvanpostModel outpost = game.Get<IAvanpostModel>();
        if (CanPay(outpost.ForceRefreshPrice.Value)) yield return new("new missions", outpost.ForceRefreshMissions);

        bool maySend = outpost.MissionsLimitUsed.Value < outpost.MissionsLimitMax.Value
            && game.Get<IGarageModel>().AllCars.Any(car => car.State.Value == CarState.Free);
        foreach (IAvailableMissionModel mission in outpost.AvailableMissions)
        {
            int seats = mission.RequireRoles.Count(role => role != CharacterRoleEnum.None);
            IHero[] squad = [.. game.Tavern.FreeHeroes.OrderByDescending(hero => hero.Power.Value).Take(seats)];
            if (mission.IsLocked && CanPay(outpost.UnlockSlotPrice.Value))
                yield return new("buy a mission", () => outpost.UnlockMissionsSlot(mission));
            if (!mission.IsLocked && maySend && squad.Sum(hero => hero.Power.Value) >= mission.RequirePower)
                yield return new("send a squad", () => Send(squad, mission));
        }

        IWarehouseModel warehouse = game.Get<IWarehouseModel>();
        foreach (IActiveMissionModel mission in outpost.ActiveMissions.Where(each => warehouse.HaveEnoughSpace(each.Items)))
        {
            var left = new TimeSpan(mission.CompleteTime - game.Host.Clock.GetLocalNow().Ticks);
            IPrice price = outpost.GetForceCompliteMissionPrice(left);
            if (left.TotalMinutes < outpost.FreeCompleteTreshold)
                yield return new("end a mission", () => outpost.FreeCompleteMission(mission, completeAndTake: true));
            else if (CanPay(price))
                yield return new("hurry a mission", () => outpost.ForceCompleteMission(mission, price, completeAndTake: true));
        }
    }

    private void Send(IHero[] squad, IAvailableMissionModel mission)
    {
        game.Enter(DowntownState.OpenMissions);
        game.Outpost.GoToMissionInfo(mission);
        foreach ((int seat, IHero hero) in squad.Index()) game.Outpost.SetHero(seat, hero);
        game.Outpost.AcceptMission();
        game.Enter(MissionsState.Leave);
    }

    private IEnumerable<Choice> InArena()
    {
        IPvPEnergyRegenModel energy = game.Get<IPvPEnergyRegenModel>();
        if (energy.Amount.Value < energy.Capacity.Value && CanPay(energy.Price.Value))
            yield return new("buy energy", energy.PurchasePvPEnergy);

        IShop shop = game.Get<IShop>();
        if (!shop.CanPurchase.Value) yield break;

        if (CanPay(shop.VictoryTokenRefreshPrice.Value)) yield return new("new prizes", shop.RefreshForVictoryTokens);
        foreach (ICommonOffer offer in shop.Offers.Where(each => CanPay(each.Price) && each.OfferContent.All(Fits)))
        {
            if (offer.Requirements.All(requirement => requirement.Match.Value))
                yield return new("buy a prize", () => shop.Reserve(offer.Id), () => shop.Purchase(offer.Id, 1));
        }
    }

    /// <summary>Moves the clock forward. Then runs the timers of deliveries, arena energy and the arena shop that are due.</summary>
    private void Wait()
    {
        game.Advance(TimeSpan.FromMinutes(random.Next(1, 240)));
        if (game.Get<IManorModel>().DeliveryTimer.IsReady) game.Get<IManorModel>().DeliveryTimerTick();
        if (game.Get<ITavernModel>().DeliveryTimer.IsReady) game.Get<ITavernModel>().DeliveryTimerTick();
        if (game.Get<IShopModel>().DeliveryTimer.IsReady) game.Get<IShopModel>().DeliveryTimerTick();
        if (game.Get<IAvanpostModel>().DeliveryTimer.IsReady) game.Get<IAvanpostModel>().DeliveryTimerTick();
        if (game.Get<IPvPEnergyRegenModel>().Timer.IsReady) game.Get<IPvPEnergyRegenModel>().OnTimerTick();
        if (game.Get<IShop>().ResreshTimer.IsReady) game.Get<IShop>().TimerService_OnTimerDelegate();
    }

    private bool CanPay(IPrice? price) => price is not null && game.Get<IWallet>().CanPay(price);

    private T Pick<T>(IEnumerable<T> options) => options.ElementAt(random.Next(options.Count()));

    private sealed record Choice(string Kind, params Action[] Steps)
    {
        public void Do() => Array.ForEach(Steps, step => step());
    }
}
