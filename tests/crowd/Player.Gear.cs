namespace Cinderlot.Crowd;

// What his veterans wear.
internal sealed partial class Player
{
    // The workshop's lesson, which he cannot read, asks for this piece.
    private const string LessonPiece = "armor_road_vest";

    // A hero's slots by their index, as the client shows them.
    private static readonly EquipmentSlotEnum[] Slots =
        [EquipmentSlotEnum.Armor, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Weapon];

    private static readonly string[] Powders =
    [
        "nanite_red_rare", "nanite_grey_rare", "nanite_blue_rare", "nanite_red_legendary", "nanite_grey_legendary", "nanite_blue_legendary",
    ];

    /// <summary>The rarer piece is the better one, since what he makes holds no mods, without which found pieces would often win.</summary>
    private static (int Rarity, decimal Power) Rank(HeroResponse hero, Item piece) =>
        (piece.Rarity, piece.Stats.Sum(stat => stat.Value * (decimal)hero.CoeffsPower.GetValueOrDefault(stat.Type)));

    private static bool Suits(HeroResponse hero, int slot, string type) =>
        slot != (int)EquipmentSlotEnum.Weapon || type == hero.ClassWeapon;

    /// <summary>The rarity that the hero wears of such a piece, -1 if a slot is free for it, or null if it is of no use to him.</summary>
    private static int? FindRarityWorn(HeroResponse hero, ReceptProduct piece)
    {
        if (!Suits(hero, piece.Slot, piece.EquipmentType)) return null;
        if (hero.Equipment.Values.FirstOrDefault(worn => worn.TypeString == piece.EquipmentType) is { } like) return like.Rarity;
        return hero.Equipment.Values.Count(worn => worn.Slot == piece.Slot) < Slots.Count(slot => (int)slot == piece.Slot) ? -1 : null;
    }

    /// <summary>Makes a rarer piece of what the plainest dressed of his veterans wears, or fills an empty slot.</summary>
    private async Task CraftGearAsync(Receipt recipe)
    {
        ReceptProduct piece = recipe.Product;
        int rarity = 1 + (VeteransAtHome.Min(hero => FindRarityWorn(hero, piece)) ?? (int)RarityEnum.SupaLegendary);
        if (piece.ItemKey == LessonPiece && !me.IsOpen(BuildingType.Shop)) rarity = (int)RarityEnum.Common;
        if (!me.Data.Workshop.Rarities.Contains(rarity)) return;
        if (me.Warehouse.Any(held => held.TypeString == piece.EquipmentType && held.Rarity >= rarity)) return;

        Receipt? priced = recipe.LinkedReceipts.Append(recipe).FirstOrDefault(linked => linked.Product.Rarity == rarity);
        await BuyAsync(
            new(priced?.Price, (piece.ItemKey, 1)), nameof(Calls.CraftEquipmentItem), new CraftEquipmentItemArgs(recipe.Key, rarity));
    }

    private async Task DressAsync()
    {
        foreach (HeroResponse hero in VeteransAtHome)
        {
            while (FindBetter(hero) is var (slot, piece))
            {
                Item? worn = hero.Equipment.GetValueOrDefault(slot);
                await CallAsync(nameof(Calls.EquipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
                hero.Equipment[slot] = piece;
                me.Warehouse.Remove(piece);
                if (worn is not null) me.Warehouse.Add(worn);
            }
        }
    }

    /// <summary>The first slot that the warehouse has something better for, and the best of that.</summary>
    private (int Slot, Item Piece)? FindBetter(HeroResponse hero)
    {
        foreach ((int index, EquipmentSlotEnum slot) in Slots.Index())
        {
            Item? worn = hero.Equipment.GetValueOrDefault(index);
            string[] otherTypes = [.. hero.Equipment.Where(gear => gear.Key != index).Select(gear => gear.Value.TypeString)];
            Item? best = me.Warehouse
                .Where(item => item.Type == (int)ItemEnum.EquipmentItem && item.Slot == (int)slot
                    && Suits(hero, item.Slot, item.TypeString) && !otherTypes.Contains(item.TypeString))
                .MaxBy(item => Rank(hero, item));
            if (best is not null && (worn is null || Rank(hero, best).CompareTo(Rank(hero, worn)) > 0)) return (index, best);
        }

        return null;
    }

    /// <summary>Has the rarest pieces rolled anew with every powder that he finds.</summary>
    private async Task ReforgeAsync()
    {
        (HeroResponse Hero, int Slot, Item Piece)[] worn =
        [
            .. from hero in VeteransAtHome
               from piece in hero.Equipment
               where piece.Value.Rarity >= (int)RarityEnum.Epic && !piece.Value.IsReliquary
               select (hero, piece.Key, piece.Value),
        ];
        if (worn.Length == 0) return;

        foreach (Item powder in me.Warehouse.Where(item => item.Type == (int)ItemEnum.NaniteItem).ToArray())
        {
            (HeroResponse hero, int slot, Item piece) = random.GetItems(worn, 1)[0];
            PriceMessage price = me.Data.ReforgePrices.First(row => row.Key == piece.ReforgeReceiptKey && row.Rarity == piece.Rarity).Price;
            if (!me.HasRoomFor([piece]) || !Affords(price)) return;

            diary.Note("has a piece reforged");
            await CallAsync(nameof(Calls.UnequipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
            List<object?> heard = await CallAsync(nameof(Calls.ReforgeItem), new ReforgeItemRequest(piece.Id, powder.Id), new Terms(price));
            hero.Equipment[slot] = heard.OfType<ReforgeItemResponce>().Single().ResultItem;
            await CallAsync(nameof(Calls.EquipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
        }

        lacking.UnionWith(Powders.Where(powder => me.Held(powder) == 0));
    }
}
