namespace Cinderlot.Crowd;

// This part recycles and deletes unused items.
internal sealed partial class Player
{
    // If the player has more blueprints of one type than this, he recycles them.
    private const int PlansKept = 4;

    // The player needs this much free space in the warehouse between two expeditions, for crafting, purchases and rewards.
    private const int RoomKept = 20;

    private async Task SalvageAsync()
    {
        foreach (Item paper in state.Warehouse.Where(IsUselessBlueprint).ToArray())
            await CallAsync(nameof(Calls.RecycleManyItems), new RecycleManyItemsArgs(false, paper.Id));
        foreach (Item chest in state.Warehouse.Where(item => item.Type == (int)ItemEnum.ChestItem).ToArray())
            await CallAsync(nameof(Calls.RecycleManyItems), new RecycleManyItemsArgs(false, chest.Id));
        if (FindTalismanToUpgrade() is null && MainHeroesInTavern.Count() == 4
            && state.Warehouse.Count(item => item.Type == (int)ItemEnum.EquipmentItem) > 10)
        {
            int plainestWorn =
                MainHeroesInTavern.SelectMany(hero => hero.Equipment.Values.Select(piece => piece.Rarity)).DefaultIfEmpty().Min();
            await CallAsync(nameof(Calls.RecycleByRarity), new RecycleByRarityArgs(true, Math.Max((int)RarityEnum.Rare, plainestWorn)));
        }

        if (lackedBefore.Contains(nameof(ResourceEnum.ElectronicParts))) await RecycleSpareModsAsync();
        await MakeRoomAsync(RoomKept);
    }

    private bool IsUselessBlueprint(Item item) => (ItemEnum)item.Type switch
    {
        ItemEnum.ContractItem => !IsUsefulContract(item),
        ItemEnum.BlueprintItem => item.Count > PlansKept,
        _ => false,
    };

    /// <summary>
    /// Frees warehouse capacity. First converts materials and recycles spare mods, then removes mods, materials and chests, beginning with
    /// the lowest rarity.
    /// </summary>
    private async Task MakeRoomAsync(int units)
    {
        bool IsCramped() => state.GeneralRoom < units;
        if (IsCramped()) await RecycleAsync();
        if (IsCramped()) await RecycleSpareModsAsync();

        while (IsCramped()
            && state.Warehouse.Where(item => (ItemEnum)item.Type is ItemEnum.ModItem or ItemEnum.CraftItem or ItemEnum.ChestItem)
                .MinBy(item => item.Rarity) is { } plainest)
        {
            diary.CountEvent($"deletes {(RarityEnum)plainest.Rarity} {(ItemEnum)plainest.Type} because the warehouse is full");

            // Chests are destroyed, too, because the server does not open them while the warehouse has no room for their contents.
            await ((ItemEnum)plainest.Type == ItemEnum.ModItem
                ? CallAsync(nameof(Calls.RecycleManyItems), new RecycleManyItemsArgs(true, plainest.Id))
                : CallAsync(nameof(Calls.DestroyItems), new DestroyItemsRequest(plainest.Id)));
        }
    }

    /// <summary>Converts as many materials as possible to rarer ones.</summary>
    private async Task RecycleAsync()
    {
        Receipt[] recipes =
        [
            .. Recipes.Where(recipe => recipe.Product is { ProductType: (int)ReceiptProductType.CraftMaterial, Rarity: > 0 })
                .OrderBy(recipe => recipe.Product.Rarity),
        ];
        foreach (Receipt recipe in recipes)
        {
            int count = 0;
            while (!FindMissing(recipe.Price, count + 1).Any()) count++;
            if (count == 0 || state.GeneralRoom < 0) continue;

            diary.CountEvent("converts materials to rarer ones");
            PriceMessage price = recipe.Price.Clone();
            foreach (PriceUnitMessage part in price.PriceUnits) part.Amount *= count;
            await CallAsync(nameof(Calls.CraftItem), new CraftItemRequest(recipe.Key, count), new(price, (recipe.Product.ItemKey, count)));
        }
    }

    private async Task RecycleSpareModsAsync()
    {
        Item[] mods = [.. state.Warehouse.Where(item => item.Type == (int)ItemEnum.ModItem).OrderByDescending(item => item.Rarity)];
        foreach (Item spare in mods.Skip(ModsKept * Slots.Length))
            await CallAsync(nameof(Calls.RecycleManyItems), new RecycleManyItemsArgs(false, spare.Id));
    }
}
