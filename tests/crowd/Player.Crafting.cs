using StatMessage = Brassfold.Cinderlot.Lib.Remoting.Messages.Stat;

namespace Cinderlot.Crowd;

// This part crafts equipment and selects the mods for it.
internal sealed partial class Player
{
    // An early quest continues only when the player has this item. Therefore, he crafts it even if it does not improve his equipment.
    private const string TutorialEquipment = "armor_road_vest";

    // The player crafts the rarest possible mods until he has this number of them for his next equipment. When he recycles spare mods, he
    // keeps this number of stacks for each equipment slot.
    private const int ModsKept = 2;

    // Except for TutorialEquipment, the player crafts equipment only if its expected value is at least 5 % higher than that of his current
    // equipment.
    private const decimal GainWanted = 1.05m;

    // The expected stats of equipment without mods. They are the averages of the ranges that the workshop shows.
    private readonly Dictionary<(string Recipe, int Rarity), StatMessage[]> expectedStats = [];

    private int RarestCraft => state.Data.Workshop.Rarities.Max();

    // Returns the estimated value of a mod for the hero. A random stat counts only half, because it may be useless for the hero.
    private static decimal WorthOf(HeroResponse hero, ModBonuses mod) =>
        WorthOf(hero, mod.Bonuses) + mod.RandomStatValues.Sum(range => (range.Min + range.Max) / 2m) / 2;

    /// <summary>
    /// Whether the player crafts mods of this rarity. He crafts only the rarest ones, as a reserve for his next equipment, but no common or
    /// uncommon ones.
    /// </summary>
    private bool WantsMod(int rarity) => rarity == RarestCraft && rarity >= (int)RarityEnum.Rare
        && state.Warehouse.Where(item => item.Type == (int)ItemEnum.ModItem && item.Rarity >= rarity).Sum(PlayerState.UnitsOf) < ModsKept;

    /// <summary>Crafts better equipment for the main hero whose equipment is the worst, using the best available mods.</summary>
    private async Task CraftGearAsync(Receipt recipe)
    {
        ReceptProduct piece = recipe.Product;
        (HeroResponse? hero, int rarity, decimal worth) = FindWorstEquipped(piece);
        if (hero is null) return;

        bool isForTutorial = piece.ItemKey == TutorialEquipment && !state.IsOpen(BuildingType.Shop);
        if (isForTutorial && state.Held(TutorialEquipment) > 0) return;
        rarity = isForTutorial ? (int)RarityEnum.Common : Math.Min(rarity + 1, RarestCraft);
        if (recipe.LinkedReceipts.Append(recipe).FirstOrDefault(linked => linked.Product.Rarity == rarity) is not { } priced) return;

        string[] mods =
        [
            .. state.Warehouse.Where(item => item.Type == (int)ItemEnum.ModItem && item.Rarity <= rarity)
                .OrderByDescending(mod => WorthOf(hero, mod.Bonuses))
                .SelectMany(mod => Enumerable.Repeat(mod.Key, PlayerState.UnitsOf(mod))).Take(priced.ModsAmount),
        ];
        decimal expected = await PredictWorthAsync(recipe, rarity, hero)
            + mods.Sum(key => WorthOf(hero, state.Warehouse.First(mod => mod.Key == key).Bonuses));
        if (!isForTutorial && expected < worth * GainWanted) return;
        if (!Affords(priced.Price)) return;

        foreach ((int slot, string mod) in mods.Index()) await CallAsync(nameof(Calls.ReserveMod), new ReserveModArgs(slot, mod));
        await BuyAsync(
            new(priced.Price, [(piece.ItemKey, 1), .. mods.Select(mod => (mod, -1.0))]), nameof(Calls.CraftEquipmentItem),
            new CraftEquipmentItemArgs(recipe.Key, rarity));
        diary.CountEvent($"crafts an item with {mods.Length} mods");
        await EquipHeroesAsync();
    }

    /// <summary>
    /// Returns the main hero whose current item of this type has the lowest rarity, with this rarity and the value of the item. For a hero
    /// without such an item, the rarity is -1.
    /// </summary>
    private (HeroResponse? Hero, int Rarity, decimal Worth) FindWorstEquipped(ReceptProduct piece)
    {
        var wearers =
            from hero in MainHeroesInTavern
            where CanUse(hero, piece.Slot, piece.EquipmentType)
            let worn = hero.Equipment.Values.FirstOrDefault(worn => worn.TypeString == piece.EquipmentType)
            where worn is not null
                || hero.Equipment.Values.Count(other => other.Slot == piece.Slot) < Slots.Count(slot => (int)slot == piece.Slot)
            let rarity = worn?.Rarity ?? -1
            let worth = worn is null ? 0 : WorthOf(hero, worn.Stats)
            orderby rarity, worth
            select (hero, rarity, worth);
        return wearers.FirstOrDefault();
    }

    /// <summary>Returns the expected value of an item without mods for the hero.</summary>
    private async Task<decimal> PredictWorthAsync(Receipt recipe, int rarity, HeroResponse hero)
    {
        if (!expectedStats.TryGetValue((recipe.Key, rarity), out StatMessage[]? stats))
        {
            var response = await CallAsync<StatsIntervalsResponse>(
                nameof(Calls.GetCraftingEquipmentItemStats), new GetCraftingEquipmentItemStatsRequest(recipe.Key, rarity));
            stats = [.. response.Stats.Select(range => new StatMessage(range.Stat, (range.Min + range.Max) / 2m))];
            expectedStats.Add((recipe.Key, rarity), stats);
        }

        return WorthOf(hero, stats);
    }
}
