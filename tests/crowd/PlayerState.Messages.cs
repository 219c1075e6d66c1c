/*
 * Keeps the local copy of a player's belongings in step with the server by replaying the effects
 * of each message. Apply selects a handler by message type, and the handlers share a few helpers:
 * Receive books amounts, Store changes the warehouse, and Board and Unload move heroes between
 * tavern and cars. Messages must be applied in the order in which they arrived, because many
 * contain only differences from the state before. Amounts change through Add, which also reports
 * the change to the diary, whereas prices of most calls are paid separately by Player.CallAsync.
 */
using Google.Protobuf.Collections;

namespace Cinderlot.Crowd;

// Updates the player's data from pushes and responses.
internal sealed partial class PlayerState
{
    /// <summary>
    /// A message that matches no case, including null, changes nothing. Nested results are passed
    /// back to this method, so an absent reward needs no check of its own.
    /// </summary>
    public void Apply(object? message)
    {
        switch (message)
        {
            case QuestsResponse update: foreach (Quest step in update.Quests) UpdateQuest(step); break;
            case GoOnMapResponse trip: StartExpedition(trip); break;
            case BattleEndResponse end: EndBattle(end); break;
            case LootSyncResponse sorted: Replace(Cars[sorted.CarIndex].Trunk, sorted.Items); break;
            case RecreateResponse rest: Store(rest.InventoryTakeResult); break;
            case DistillFuelToCompleteResponse response: ConvertFuel(response); break;
            // A bare int is taken as the fuel left at the end of an expedition. Any other call
            // whose result is an int would therefore also clear the map.
            case int fuelLeft: EndExpedition(fuelLeft); break;
            case CarPushingResponse pushed: (Cars[pushed.Index].ReturningTime, Map) = (pushed.ReturningTime, null); break;
            case CarUnloadResponse load: Unload(load.Index, load.ItemsHolderChangeMessage, CreateCurrencies(load.Soft, load.Exp)); break;
            case DismissHeroResponse response: Dismiss(response); break;
            case DestroyItemsResponse thrown: Store(thrown.InventoryChange); break;
            case HospitalStartData ward: Replace(Data.Hospital.Heroes, ward.Heroes); break;
            case CheckForHealedMessage healed: foreach (ulong id in healed.Ids) Discharge(id); break;
            case BuyHeroResponse hired: HeroesInTavern.Add(hired.Hero); break;
            case ForceGenerateMercenariesUsingContractResponse contract: Store(contract.InventoryChange); break;
            case LevelUpHeroResponse level: LevelUp(level); break;
            case PromoteHeroResponse master: Promote(master); break;
            case TavernUpgardeLevelResponse tavern: Store(tavern.InventoryChanges); break;
            case ManorPumpingResponse manor: Store(manor.InventoryChanges); break;
            case ManorTickResponse tick: Receive(tick.AddedResources); break;
            case UpgradeWorkshopResponse workshop: Store(workshop.ItemsChanges, workshop.FreeBlueprintsItemsChanges); break;
            case UpgradeCarResponse car: Store(car.ItemsChanges); break;
            case DrawingsUnlocked news: AddRecipes(news.Drawings); break;
            case CraftItemResponse craft: Store(craft.ItemsChanges); break;
            case ReforgeItemResponce forged: Store(forged.InventoryChange); break;
            // The item changes take the mod out of the warehouse, but it still counts as a
            // belonging through ReservedMods until the equipment is crafted.
            case ReserveModResponse mod:
                ReservedMods.Add(mod.ReservedModItem);
                Store(mod.ItemsChanges);
                break;
            case CraftEquipmentItemReponse craft:
                ReservedMods.Clear();
                Store(craft.ItemsChanges);
                break;
            case UpgradeTalismanResponse fed: Store(fed.ItemsChanges); break;
            case RecycleResponse scrap: Receive(scrap.AddedCurrencies, scrap.AddedResources, scrap.InventoryChangeResult); break;
            case RefreshShopManuallyResponse goods: Restock(goods); break;
            case PurchaseOfferResponse bought: Apply(bought.ConsumeOfferResult); break;
            case PurchaseArenaShopOfferResponse bought: Apply(bought.ConsumeOfferResult); break;
            case ConsumeOfferResultMessage got: Receive(got.AddedCurrencies, got.AddedResources, [.. got.InventoryChange]); break;
            case AddActiveMissionResponse job: StartJob(job); break;
            // The list pattern matches only a response with exactly one completed mission. With
            // none or several, no case applies and the state stays as it is.
            case CompleteMissionsResponse { CompleteMissionResponse: [var pay] }:
                Unload(pay.CarIndexForUnreserve, pay.Items, pay.AddedCurrency);
                break;
            // The message contains the new total, but Add expects a difference. With 3 tickets
            // held and a result of 5, it books 2.
            case UpdatePvPEnergyResponce bar: Add(Tickets, bar.Result - Held(Tickets)); break;
            case ArenaBattleEndResponse bout:
                Data.Arena.Rating = bout.Rating;
                Add(nameof(CurrencyEnum.VictoryToken), bout.VictoryTokens);
                // After a lost bout WinResult is null, and Store treats a null change as no
                // change.
                Store(bout.BattleEnd.WinResult?.InventoryChangedItems);
                break;
            case GetDailyQuestsRewardsResponse chest: Apply(chest.Reward); break;
            case SeasonUpdateResponse season:
                Data.Arena.Rating = season.Rating;
                Apply(season.SeasonReward);
                break;
            case RewardResponse gift:
                Receive(gift.RewardCurrencies, gift.RewardResources, gift.InventoryChangedItems);
                HeroesInTavern.Add(gift.AddedHeroes);
                break;
        }
    }

    private static Dictionary<int, int> CreateCurrencies(int soft, int exp) =>
        new() { [(int)CurrencyEnum.Soft] = soft, [(int)CurrencyEnum.Exp] = exp };

    private static void Replace<T>(RepeatedField<T> list, IEnumerable<T> content)
    {
        // The content is often a lazy query over the same list, so it must be copied before the
        // list is cleared. Otherwise, the query would find nothing.
        T[] kept = [.. content];
        list.Clear();
        list.Add(kept);
    }

    /// <summary>
    /// Puts the changed and added items before the old ones, so that DistinctBy keeps the new
    /// version of an ID. Removal is applied last and wins. For example, if item 1 has 5 units and
    /// item 2 exists, a change of item 1 to 3 units and a removal of item 2 leave just item 1 with
    /// 3 units.
    /// </summary>
    private static IEnumerable<Item> After(IEnumerable<Item> items, ItemsHolderChangeMessage? change) => change is null
        ? items
        : change.ChangedItems.Concat(change.AddedItems).Concat(items).DistinctBy(item => item.Id)
            .ExceptBy(change.RemovedItems.Select(item => item.Id), item => item.Id);

    private void Store(params ItemsHolderChangeMessage?[] changes)
    {
        // Applies the changes one after another, each to the result of the previous one. The array
        // completes the lazy query before the warehouse that it reads is cleared.
        Item[] items = [.. changes.Aggregate(Warehouse.AsEnumerable(), After)];
        Warehouse.Clear();
        Warehouse.AddRange(items);
    }

    private void Receive(IDictionary<int, int> currencies, IDictionary<int, float>? resources, params ItemsHolderChangeMessage?[] items)
    {
        // Add needs an existing entry in Amounts, so a currency that was missing from the login
        // snapshot raises a KeyNotFoundException here.
        foreach ((int currency, int amount) in currencies) Add($"{(CurrencyEnum)currency}", amount);
        Receive(resources?.Select(pair => new ResourceInfoResponse(pair.Key, pair.Value)) ?? []);
        Store(items);
    }

    private void Receive(IEnumerable<ResourceInfoResponse> resources, int sign = 1)
    {
        foreach (ResourceInfoResponse resource in resources) Add($"{(ResourceEnum)resource.Type}", sign * resource.Count);
    }

    private void UpdateQuest(Quest step)
    {
        // If a message contains no new quest log entry, the previous entry stays valid.
        if (step.Log is not { Location: not "" }) step.Log = Quests.GetValueOrDefault(step.ID)?.Log;
        Quests[step.ID] = step;

        Receive(step.GivenCurrencies, null, step.InventoryChangedItems);
        Receive(step.RewardedCurrencies, null);
        // Expenses are booked as negative income, so the diary sees them as well.
        Receive(step.ConsumedCurrencies.ToDictionary(pair => pair.Key, pair => -pair.Value), null);
        Receive([.. step.GivenResources, .. step.RewardedResources]);
        Receive(step.ConsumedResources, sign: -1);
        if (step.Locations.Count > 0) Replace(Data.LocationsResponse, step.Locations);
        // This can unlock a building but never lock one: Locked stays true only if it was true and
        // the step does not open the building. Without building data, the right side is true and
        // nothing changes.
        foreach (Building building in Data.Downtown.Buildings)
            building.Locked &= step.Buildings is not { } opened || !(opened.All || opened.Unlocked.Contains(building.Type));

        if (Map is null) return;
        // Must precede the change of map, because CarOnMap finds the car through the index in the
        // current map.
        Replace(CarOnMap.Trunk, After(CarOnMap.Trunk, step.CarChangedItems));
        // A location with a key replaces the whole map, while one without a key only moves the
        // player on the current map.
        if (step.GoToLocation is { Key: not "" }) Map = step.GoToLocation;
        else if (step.GoToLocation is { } moved) Map.PlayerPosition = moved.PlayerPosition;

        if (step.Spawns is not { } spawns) return;
        Int2Response[] taken = [.. spawns.Interactives.Select(chip => chip.Position), .. spawns.Monsters.Select(chip => chip.Position)];
        // An old chip disappears if its spawner was removed or if any new chip occupies its cell.
        // Both kinds are checked together, so a new monster also displaces an old quest chip.
        bool Stays(Int2Response cell, uint spawner) => !taken.Contains(cell) && !spawns.Removed.Contains(spawner);
        Replace(Map.Quests, [.. Map.Quests.Where(chip => Stays(chip.Position, chip.SpawnerID)), .. spawns.Interactives]);
        Replace(Map.Monsters, [.. Map.Monsters.Where(chip => Stays(chip.Position, chip.SpawnerID)), .. spawns.Monsters]);
    }

    private void Board(int carIndex, IEnumerable<ulong> crew, CarState state)
    {
        Cars[carIndex].CarState = (int)state;
        // The heroes are looked up in the tavern, so they must be added to the car before the next
        // line removes them there.
        Cars[carIndex].ReservedHeroes.Add(HeroesInTavern.IntersectBy(crew, hero => hero.Id));
        Replace(HeroesInTavern, HeroesInTavern.ExceptBy(crew, hero => hero.Id));
    }

    private void StartExpedition(GoOnMapResponse trip)
    {
        // From here on, the fuel in the car counts as wealth through the map, while Pay takes the
        // spent fuel from the stores.
        Map = trip.MapInfoResponse;
        Pay(trip.SubstructFuel);
        Board(trip.CarIndex, trip.SelectedHeroes, CarState.WaitForUnload);
    }

    private void StartJob(AddActiveMissionResponse job)
    {
        Board(job.CarIndex, job.HeroesId, CarState.OnMission);
        Data.Avanpost.ActiveMissions.Add(job.Mission);
        Data.Avanpost.MissionsCounter++;
    }

    private void EndBattle(BattleEndResponse end)
    {
        CarResponse car = Cars[end.CarIndex];
        Replace(car.ReservedHeroes, car.ReservedHeroes.ExceptBy(end.DeadHeroes, hero => hero.Id));
        if (end.WinResult is not { } win)
        {
            // A defeat empties the car: crew, trunk and collected currencies are gone, and only
            // the remaining fuel is brought home.
            Cars[end.CarIndex] = new CarResponse();
            EndExpedition(end.LostResult.FuelLeft);
            return;
        }

        // The loot stays in the car and reaches the player's amounts only when the car is
        // unloaded.
        car.Soft += win.CurrencyReward.GetValueOrDefault((int)CurrencyEnum.Soft);
        car.Exp += win.CurrencyReward.GetValueOrDefault((int)CurrencyEnum.Exp);
        Replace(Map!.Monsters, Map.Monsters.Where(monster => !monster.Position.Equals(win.MonsterPosition)));
    }

    private void ConvertFuel(DistillFuelToCompleteResponse response)
    {
        Map!.FuelInCar += response.FuelAdded;
        Replace(CarOnMap.Trunk, After(CarOnMap.Trunk, response.CarTrunkTakeResult));
        Store(response.WarehouseTakeResult);
    }

    private void EndExpedition(int fuelLeft)
    {
        const string Fuel = nameof(ResourceEnum.Fuel);
        Map = null;
        // Fuel that does not fit into the store is lost. With a capacity of 100, 90 held and 25
        // left, 10 are added; with 110 held, none. A negative fuelLeft would make Clamp throw.
        Add(Fuel, Math.Clamp(Stores.First(store => NameOf(store) == Fuel).CurrentLevelCapacity - Held(Fuel), 0, fuelLeft));
    }

    /// <summary>
    /// Serves both returned expeditions and completed missions. The heroes must leave the car
    /// before it is replaced by an empty one, which also resets its currencies so that they are not
    /// counted twice.
    /// </summary>
    private void Unload(int carIndex, ItemsHolderChangeMessage items, IDictionary<int, int> currencies)
    {
        Receive(currencies, null, items);
        HeroesInTavern.Add(Cars[carIndex].ReservedHeroes);
        Cars[carIndex] = new CarResponse();
        Replace(Data.Avanpost.ActiveMissions, Data.Avanpost.ActiveMissions.Where(job => job.ReservedCar != carIndex));
    }

    private void Discharge(ulong id)
    {
        // Single throws if the hero is not in the hospital, which exposes a state that has
        // diverged from the server's.
        HospitalHero patient = Data.Hospital.Heroes.Single(patient => patient.Hero.Id == id);
        Data.Hospital.Heroes.Remove(patient);
        HeroesInTavern.Add(patient.Hero);
    }

    private void Dismiss(DismissHeroResponse response)
    {
        HeroesInTavern.Remove(HeroesInTavern.Single(hero => hero.Id == response.Id));
        Add(nameof(CurrencyEnum.Exp), response.XPCountForAdd);
        Store(response.InventoryChanges);
    }

    private void Restock(RefreshShopManuallyResponse goods)
    {
        Data.Shop.SoftCommonStock = goods.SoftStock;
        Data.Shop.HardCommonStock = goods.HardStock;
        Data.Shop.SoftRefreshPrice = goods.SoftRefreshPrice;
    }

    /// <summary>Adds new designs and replaces changed ones. If the player has lost a design, the server sends it as locked.</summary>
    private void AddRecipes(IReadOnlyCollection<Drawing> news)
    {
        HashSet<string> keys = [.. news.Select(drawing => drawing.Receipt.Key)];
        // A design is identified by the key of its recipe. Old entries with a key in the news are
        // dropped, then all the news is appended, so a changed design moves to the end.
        Replace(Data.Workshop.Drawings, [.. Data.Workshop.Drawings.Where(drawing => !keys.Contains(drawing.Receipt.Key)), .. news]);
    }

    private void LevelUp(LevelUpHeroResponse level)
    {
        // Updates the existing hero in place, so whatever the message does not mention, such as
        // his equipment, is kept. He must be in the tavern, or Single throws.
        HeroResponse hero = HeroesInTavern.Single(hero => hero.Id == level.Id);
        hero.Level = level.HeroLevel;
        hero.IsMaxLevel = level.IsMaxHeroLevel;
        hero.NextLevelUpCost = level.NextLevelUpCost;
        hero.MasterLevelUpgradeRequired = level.IsMaxMasterClassLevel;
        Replace(hero.BaseStats, level.BaseStats);
    }

    private void Promote(PromoteHeroResponse master)
    {
        // Unlike a level-up, a promotion brings the complete hero, so the old object is exchanged
        // for the new one with the same ID.
        Replace(HeroesInTavern, [.. HeroesInTavern.Where(hero => hero.Id != master.Hero.Id), master.Hero]);
        Store(master.ItemsChanges);
    }
}
