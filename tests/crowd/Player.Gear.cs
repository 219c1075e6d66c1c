using StatMessage = Brassfold.Cinderlot.Lib.Remoting.Messages.Stat;

namespace Cinderlot.Crowd;

// This part equips the player's main heroes and reforges their equipment.
internal sealed partial class Player
{
    // The equipment slots of a hero, in the order of their index.
    private static readonly EquipmentSlotEnum[] Slots =
        [EquipmentSlotEnum.Armor, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Weapon];

    private static readonly string[] Nanites =
    [
        "nanite_red_rare", "nanite_grey_rare", "nanite_blue_rare", "nanite_red_legendary", "nanite_grey_legendary", "nanite_blue_legendary",
    ];

    /// <summary>
    /// The estimated value of one point of a stat for a hero. It depends on the hero's role and is usually lower if mods give many points
    /// of the stat.
    /// </summary>
    private static decimal WorthOf(HeroResponse hero, StatType stat) => (stat, (CharacterRoleEnum)hero.Role) switch
    {
        (StatType.Speed, _) => 2.5m,
        (StatType.Endurance, _) => 1.2m,
        (StatType.FirePower or StatType.Critical or StatType.Evasion, _) => 1,
        (StatType.Strength, CharacterRoleEnum.AoeDamage or CharacterRoleEnum.Defender) => 1,
        (StatType.Dexterity, CharacterRoleEnum.SingleDamage) => 1,
        (StatType.Technic, CharacterRoleEnum.Healer or CharacterRoleEnum.Support) => 1,
        (StatType.PhysicalResistance or StatType.Accuracy, _) => 0.6m,
        (StatType.Heal, CharacterRoleEnum.Healer) or (StatType.Buff, CharacterRoleEnum.Support) => 0.6m,
        _ => 0.2m,
    };

    private static decimal WorthOf(HeroResponse hero, IEnumerable<StatMessage> stats) =>
        stats.Sum(stat => stat.Value * WorthOf(hero, (StatType)stat.Type));

    private static bool CanUse(HeroResponse hero, int slot, string type) =>
        slot != (int)EquipmentSlotEnum.Weapon || type == hero.ClassWeapon;

    private async Task EquipHeroesAsync()
    {
        foreach (HeroResponse hero in MainHeroesInTavern)
        {
            while (FindBetter(hero) is var (slot, piece))
            {
                Item? worn = hero.Equipment.GetValueOrDefault(slot);
                await CallAsync(nameof(Calls.EquipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
                hero.Equipment[slot] = piece;
                state.Warehouse.Remove(piece);
                if (worn is not null) state.Warehouse.Add(worn);
            }

            await EquipTalismansAsync(hero);
        }
    }

    /// <summary>Returns the first slot for which the warehouse contains better equipment, and the best item for it.</summary>
    private (int Slot, Item Piece)? FindBetter(HeroResponse hero)
    {
        foreach ((int index, EquipmentSlotEnum slot) in Slots.Index())
        {
            Item? worn = hero.Equipment.GetValueOrDefault(index);
            string[] otherTypes = [.. hero.Equipment.Where(gear => gear.Key != index).Select(gear => gear.Value.TypeString)];
            Item? best = state.Warehouse
                .Where(item => item.Type == (int)ItemEnum.EquipmentItem && item.Slot == (int)slot
                    && CanUse(hero, item.Slot, item.TypeString) && !otherTypes.Contains(item.TypeString))
                .MaxBy(item => WorthOf(hero, item.Stats));
            if (best is not null && (worn is null || WorthOf(hero, best.Stats) > WorthOf(hero, worn.Stats))) return (index, best);
        }

        return null;
    }

    /// <summary>
    /// Reforges random equipment of the main heroes that is at least epic, once for each type of nanite in the warehouse. Stops if the
    /// warehouse is full or the player cannot pay.
    /// </summary>
    private async Task ReforgeAsync()
    {
        (HeroResponse Hero, int Slot, Item Piece)[] worn =
        [
            .. from hero in MainHeroesInTavern
               from piece in hero.Equipment
               where piece.Value.Rarity >= (int)RarityEnum.Epic && !piece.Value.IsReliquary
               select (hero, piece.Key, piece.Value),
        ];
        if (worn.Length == 0) return;

        foreach (Item nanite in state.Warehouse.Where(item => item.Type == (int)ItemEnum.NaniteItem).ToArray())
        {
            var payable = worn.Where(gear => !FindMissing(PriceOf(gear.Piece)).Any()).ToArray();
            (HeroResponse hero, int slot, Item piece) = random.GetItems(payable.Length > 0 ? payable : worn, 1)[0];
            PriceMessage price = PriceOf(piece);
            if (!state.HasRoomFor([piece]) || !Affords(price)) return;

            diary.CountEvent("reforges an item");
            await CallAsync(nameof(Calls.UnequipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
            var request = new ReforgeItemRequest(piece.Id, nanite.Id);
            List<object?> messages = await CallAsync(nameof(Calls.ReforgeItem), request, new Terms(price));
            hero.Equipment[slot] = messages.OfType<ReforgeItemResponce>().Single().ResultItem;
            await CallAsync(nameof(Calls.EquipEquipment), new HeroEquipRequest(hero.Id, slot, piece.Id));
        }

        lacking.UnionWith(Nanites.Where(nanite => state.Held(nanite) == 0));

        PriceMessage PriceOf(Item piece) =>
            state.Data.ReforgePrices.First(row => row.Key == piece.ReforgeReceiptKey && row.Rarity == piece.Rarity).Price;
    }
}
