using StatMessage = Brassfold.Cinderlot.Lib.Remoting.Messages.Stat;

namespace Cinderlot.Crowd;

// Gear of his own making, and the mods in it.
internal sealed partial class Player
{
    // The workshop's lesson, which he cannot read, asks for this piece.
    private const string LessonPiece = "armor_road_vest";

    // He keeps so many of the rarest mods that he can make, for the next piece.
    private const int ModsKept = 2;

    // A piece must promise to be so much better than the worn one.
    private const decimal GainWanted = 1.05m;

    // What the workshop has foretold of pieces without mods.
    private readonly Dictionary<(string Recipe, int Rarity), StatMessage[]> promises = [];

    private int RarestCraft => me.Data.Workshop.Rarities.Max();

    // One of several stats will be drawn, and every other is of no use to him.
    private static decimal WorthOf(HeroResponse hero, ModBonuses mod) =>
        WorthOf(hero, mod.Bonuses) + mod.RandomStatValues.Sum(range => (range.Min + range.Max) / 2m) / 2;

    /// <summary>Plain mods he finds. The rarest that he can make he has ready for the next piece.</summary>
    private bool WantsMod(int rarity) => rarity == RarestCraft && rarity >= (int)RarityEnum.Rare
        && me.Warehouse.Where(item => item.Type == (int)ItemEnum.ModItem && item.Rarity >= rarity).Sum(Picture.UnitsOf) < ModsKept;

    /// <summary>Makes a better piece for the plainest dressed of his veterans, with the best mods that he has.</summary>
    private async Task CraftGearAsync(Receipt recipe)
    {
        ReceptProduct piece = recipe.Product;
        (HeroResponse? hero, int rarity, decimal worth) = FindPlainestDressed(piece);
        if (hero is null) return;

        bool isLesson = piece.ItemKey == LessonPiece && !me.IsOpen(BuildingType.Shop);
        if (isLesson && me.Held(LessonPiece) > 0) return;
        rarity = isLesson ? (int)RarityEnum.Common : Math.Min(rarity + 1, RarestCraft);
        if (recipe.LinkedReceipts.Append(recipe).FirstOrDefault(linked => linked.Product.Rarity == rarity) is not { } priced) return;

        string[] mods =
        [
            .. me.Warehouse.Where(item => item.Type == (int)ItemEnum.ModItem && item.Rarity <= rarity)
                .OrderByDescending(mod => WorthOf(hero, mod.Bonuses))
                .SelectMany(mod => Enumerable.Repeat(mod.Key, Picture.UnitsOf(mod))).Take(priced.ModsAmount),
        ];
        decimal promised = await ForetellAsync(recipe, rarity, hero)
            + mods.Sum(key => WorthOf(hero, me.Warehouse.First(mod => mod.Key == key).Bonuses));
        if (!isLesson && promised < worth * GainWanted) return;
        if (!Affords(priced.Price)) return;

        foreach ((int slot, string mod) in mods.Index()) await CallAsync(nameof(Calls.ReserveMod), new ReserveModArgs(slot, mod));
        await BuyAsync(
            new(priced.Price, [(piece.ItemKey, 1), .. mods.Select(mod => (mod, -1.0))]), nameof(Calls.CraftEquipmentItem),
            new CraftEquipmentItemArgs(recipe.Key, rarity));
        diary.Note($"makes a piece with {mods.Length} mods");
        await DressAsync();
    }

    /// <summary>Who gains most from such a piece, and the rarity and worth of what he wears in its place.</summary>
    private (HeroResponse? Hero, int Rarity, decimal Worth) FindPlainestDressed(ReceptProduct piece)
    {
        var wearers =
            from hero in VeteransAtHome
            where Suits(hero, piece.Slot, piece.EquipmentType)
            let worn = hero.Equipment.Values.FirstOrDefault(worn => worn.TypeString == piece.EquipmentType)
            where worn is not null
                || hero.Equipment.Values.Count(other => other.Slot == piece.Slot) < Slots.Count(slot => (int)slot == piece.Slot)
            let rarity = worn?.Rarity ?? -1
            let worth = worn is null ? 0 : WorthOf(hero, worn.Stats)
            orderby rarity, worth
            select (hero, rarity, worth);
        return wearers.FirstOrDefault();
    }

    /// <summary>What a piece without mods should be worth to the hero.</summary>
    private async Task<decimal> ForetellAsync(Receipt recipe, int rarity, HeroResponse hero)
    {
        if (!promises.TryGetValue((recipe.Key, rarity), out StatMessage[]? stats))
        {
            var answer = await CallAsync<StatsIntervalsResponse>(
                nameof(Calls.GetCraftingEquipmentItemStats), new GetCraftingEquipmentItemStatsRequest(recipe.Key, rarity));
            stats = [.. answer.Stats.Select(range => new StatMessage(range.Stat, (range.Min + range.Max) / 2m))];
            promises.Add((recipe.Key, rarity), stats);
        }

        return WorthOf(hero, stats);
    }
}
