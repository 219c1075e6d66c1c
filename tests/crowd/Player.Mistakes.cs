namespace Cinderlot.Crowd;

// This part makes the mistakes of an unskilled player. The client allows these mistakes, so the player must still be able to continue the
// game.
internal sealed partial class Player
{
    private const int VisitsBetweenMistakes = 2;
    private const int SmallestSquad = 4;

    private async Task MakeMistakeAsync()
    {
        if (!makesMistakes || random.Next(VisitsBetweenMistakes) > 0) return;

        (BuildingType Place, string Name, Func<Task> Action)[] mistakes =
        [
            (BuildingType.Bar, "pays for new recruits until he has no coins", WasteCurrencyOnRecruitsAsync),
            (BuildingType.Bar, "trains the best hero", TrainTheBestAsync),
            (BuildingType.Expedition, "dismisses his best heroes", DismissAsync),
            (BuildingType.Warehouse, "recycles and deletes all items", EmptyWarehouseAsync),
            (BuildingType.Workshop, "crafts random items", CraftAnythingAsync),
            (BuildingType.Shop, "buys random offers", BuyAnythingAsync),
        ];
        (_, string name, Func<Task> action) = random.GetItems([.. mistakes.Where(mistake => state.IsOpen(mistake.Place))], 1)[0];
        diary.CountEvent(name);
        await action();
    }

    private async Task WasteCurrencyOnRecruitsAsync()
    {
        var price = new Terms(state.Data.TavernData.UpgradeForSoftCurrencyPrice);
        if (!await UpgradeAsync(price, nameof(Calls.ForcedGenerationOfMercenariesForSoftCurrency))) return;

        // Logs in again, because the simulated player reads the next price for new recruits only from the snapshot at login.
        await LogInAsync();
        await WasteCurrencyOnRecruitsAsync();
    }

    private async Task TrainTheBestAsync()
    {
        int highest = state.Data.TavernData.CurrentMaxLevelHeroes;
        while (state.HeroesInTavern.Where(hero => !hero.MasterLevelUpgradeRequired && hero.Level < highest)
            .MaxBy(hero => hero.Level) is { IsMaxLevel: false } best)
        {
            if (!await BuyAsync(new(best.NextLevelUpCost, (PlayerState.HeroLevels, 1)), nameof(Calls.LevelUpHero), best.Id)) return;
        }
    }

    /// <summary>Dismisses the best heroes until four are left. The client allows no fewer.</summary>
    private async Task DismissAsync()
    {
        while (state.Heroes.Count() > SmallestSquad && state.HeroesInTavern.MaxBy(hero => hero.Level) is { } best
            && state.HasRoomFor(best.Equipment.Values))
        {
            await CallAsync(nameof(Calls.DismissHero), best.Id);
        }

        // The new squad may never reach the levels of the dismissed heroes, so the player must try all locations again.
        strengthNeeded.Clear();
    }

    private async Task EmptyWarehouseAsync()
    {
        foreach (HeroResponse hero in state.HeroesInTavern.ToArray())
        {
            foreach ((int slot, Item piece) in hero.Equipment.ToArray())
            {
                if (!state.HasRoomFor([piece])) continue;
                await CallAsync(nameof(Calls.UnequipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
                hero.Equipment.Remove(slot);
                state.Warehouse.Add(piece);
            }
        }

        await CallAsync(nameof(Calls.RecycleByRarity), new RecycleByRarityArgs(true, (int)RarityEnum.SupaLegendary));
        foreach (Item item in state.Warehouse.ToArray())
        {
            if ((ItemEnum)item.Type is ItemEnum.ModItem or ItemEnum.ContractItem)
                await CallAsync(nameof(Calls.RecycleManyItems), new RecycleManyItemsArgs(true, item.Id));
            else if ((ItemEnum)item.Type is ItemEnum.CraftItem or ItemEnum.ChestItem)
                await CallAsync(nameof(Calls.DestroyItems), new DestroyItemsRequest(item.Id));
        }
    }

    private async Task CraftAnythingAsync()
    {
        while (Recipes.Where(recipe => (ReceiptProductType)recipe.Product.ProductType == ReceiptProductType.QuestItem)
            .FirstOrDefault(recipe => Affords(recipe.Price)) is { } wasteful)
        {
            await BuyAsync(
                new(wasteful.Price, (wasteful.Product.ItemKey, 1)), nameof(Calls.CraftItem), new CraftItemRequest(wasteful.Key, 1));
        }
    }

    private async Task BuyAnythingAsync()
    {
        foreach (Offer offer in (Offer[])[.. state.Data.Shop.SoftCommonStock.Offers, .. state.Data.Shop.HardCommonStock.Offers])
            while (offer.Quantity > 0 && await PurchaseAsync(offer)) { }
    }
}
