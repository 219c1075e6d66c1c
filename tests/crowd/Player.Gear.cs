namespace Cinderlot.Crowd;

// What his veterans wear.
internal sealed partial class Player
{
    // The workshop's lesson, which he cannot read, asks for this piece.
    private const string LessonPiece = "armor_road_vest";
    private const string Boots = "jewelry_sunday_boots";

    private static readonly string[] Powders =
    [
        "nanite_red_rare", "nanite_grey_rare", "nanite_blue_rare", "nanite_red_legendary", "nanite_grey_legendary", "nanite_blue_legendary",
    ];

    private static decimal Worth(Item? piece) => piece is null ? -1 : piece.Stats.Sum(stat => (decimal)stat.Value);

    private static bool Suits(HeroResponse hero, int slot, string type) =>
        slot != (int)EquipmentSlotEnum.Weapon || type == hero.ClassWeapon;

    /// <summary>Makes a weapon, a vest or boots one rarity above the plainest that his veterans wear.</summary>
    private async Task CraftGearAsync(Receipt recipe)
    {
        ReceptProduct piece = recipe.Product;
        if (piece.Slot != (int)EquipmentSlotEnum.Weapon && piece.ItemKey is not (LessonPiece or Boots)) return;

        int rarity = 1 + VeteransAtHome.Where(hero => Suits(hero, piece.Slot, piece.EquipmentType))
            .Select(hero => hero.Equipment.GetValueOrDefault(piece.Slot)?.Rarity ?? -1).DefaultIfEmpty(int.MaxValue - 1).Min();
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
            var pieces = me.Warehouse.Where(item => item.Type == (int)ItemEnum.EquipmentItem && Suits(hero, item.Slot, item.TypeString));
            foreach (Item piece in pieces.OrderByDescending(item => (item.Rarity, Worth(item))).ToArray())
            {
                Item? worn = hero.Equipment.GetValueOrDefault(piece.Slot);
                if ((piece.Rarity, Worth(piece)).CompareTo((worn?.Rarity ?? -1, Worth(worn))) <= 0) continue;

                await CallAsync(nameof(Calls.EquipEquipment), new HeroEquipRequest(hero.Id, piece.Slot, piece.Id));
                hero.Equipment[piece.Slot] = piece;
                me.Warehouse.Remove(piece);
                if (worn is not null) me.Warehouse.Add(worn);
            }
        }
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
