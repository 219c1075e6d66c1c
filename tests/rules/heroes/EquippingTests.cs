/*
 * Tests the rules for equipment and talismans on one hero, the gunner: type and slot limits,
 * replacement, removal, and the ban on changes during a battle. Items are first given to the
 * player, then moved between warehouse and hero through calls; Held counts what lies in the
 * warehouse, so a worn item counts as 0. Some tests log in again, because the login reloads the
 * hero and corrects invalid slots.
 */
namespace Brassfold.Cinderlot.Tests.Rules;

public class EquippingTests
{
    private const ulong Gunner = 1;

    /// <summary>
    /// Each row lists items in the order of equipping. All but the last must be accepted, and the
    /// last must cause the error.
    /// </summary>
    [Theory]
    [InlineData("weapon_ladle", "You try equip wrong item type! hero weapon type - rifle, you try equip - syringe")]
    [InlineData("weapon_second_hand_rifle weapon_quiet_crossbow", "You have already full inventory for this type Weapon")]
    [InlineData("armor_road_vest armor_wax_coat", "You have already full inventory for this type Armor")]
    [InlineData("jewelry_slow_watch jewelry_slow_watch", "You try equip item type which already equipped - watch")]
    [InlineData("jewelry_slow_watch jewelry_laurel_hat jewelry_sunday_boots", "You have already full inventory for this type Jewelry")]
    public async Task An_item_of_the_wrong_type_or_without_a_free_slot_cannot_be_equipped(string items, string error)
    {
        Game game = await Game.StartAsync(World.Town);
        // The position in the list becomes the slot: with two weapons the rifle goes to slot 0 and
        // the crossbow to slot 1. A row with one item has nothing to equip beforehand.
        Msg.HeroEquipRequest[] requests = [.. items.Split(' ').Select((key, slot) => Equip(slot, game.GiveEquipment(key)))];
        foreach (Msg.HeroEquipRequest request in requests[..^1])
            await game.CallAsync(Calls.EquipEquipment, request);

        await game.RejectedAsync(error, Calls.EquipEquipment, requests[^1]);
    }

    [Fact]
    public async Task Equipment_can_be_replaced_and_can_be_removed_even_if_the_warehouse_is_full()
    {
        Game game = await Game.StartAsync(World.Town);
        decimal powerBefore = game.Player.FindHero(Gunner).PowerValue;
        EquipmentItem[] rifles = [game.GiveEquipment("weapon_second_hand_rifle"), game.GiveEquipment("weapon_quiet_crossbow")];

        foreach (EquipmentItem rifle in rifles)
            await game.CallAsync(Calls.EquipEquipment, Equip(0, rifle));
        // Equipping the item that the hero already wears is accepted and must neither duplicate
        // nor lose it.
        await game.CallAsync(Calls.EquipEquipment, Equip(0, rifles[1]));
        // The slot is occupied, but the wrong type is still refused, and the crossbow has to stay
        // in place.
        await game.RejectedAsync("wrong item type", Calls.EquipEquipment, Equip(0, game.GiveEquipment("weapon_ladle")));

        await game.LoginAgainAsync();
        Assert.True(game.Player.FindHero(Gunner).PowerValue > powerBefore);
        // The replaced rifle is back in the warehouse, while the crossbow is on the hero.
        Assert.Equal([1, 0], rifles.Select(rifle => game.Held(rifle.Key)));

        // The first rifle and the ladle already fill a capacity of 2. Removing the crossbow must
        // work all the same, or a full warehouse would trap the item on the hero.
        game.Player.Inventory.EquipmentInventory.SetCapacity(2);
        await game.CallAsync(Calls.UnequipEquipment, Equip(0, rifles[1]));
        Assert.Equal((powerBefore, 1), (game.Player.FindHero(Gunner).PowerValue, game.Held(rifles[1].Key)));
        await game.RejectedAsync("Hero dont contain item on index 0!", Calls.UnequipEquipment, Equip(0, rifles[1]));
    }

    /// <summary>
    /// Slot 1 survives the login, so the warehouse stays at 0. Slot 2 is accepted by the call, but
    /// the login puts its talisman back into the warehouse.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public async Task The_login_removes_a_talisman_from_a_slot_that_the_class_does_not_have(int slot, int inWarehouse)
    {
        Game game = await Game.StartAsync(World.Town);
        await game.CallAsync(Calls.EquipTalisman, Equip(slot, game.Give<TalismanItem>("talisman_lighter")));
        // Slot 0 is empty, yet the request fails: the limit counts the talismans worn, not the
        // occupied slot.
        Msg.HeroEquipRequest second = Equip(0, game.Give<TalismanItem>("talisman_good_bone"));
        await game.RejectedAsync("You have already full inventory for talismans", Calls.EquipTalisman, second);

        await game.LoginAgainAsync();

        Assert.Equal(inWarehouse, game.Held("talisman_lighter"));
    }

    [Fact]
    public async Task A_talisman_replaces_the_one_in_its_slot_and_can_be_removed_again()
    {
        Game game = await Game.StartAsync(World.Town);
        Msg.HeroEquipRequest lighter = Equip(0, game.Give<TalismanItem>("talisman_lighter"));
        await game.CallAsync(Calls.EquipTalisman, Equip(0, game.Give<TalismanItem>("talisman_good_bone")));
        // The first call swaps the talismans, and the repeated one must change nothing. The
        // unknown id after them must also leave the worn talisman alone, as the counts below show.
        await game.CallAsync(Calls.EquipTalisman, lighter);
        await game.CallAsync(Calls.EquipTalisman, lighter);
        await game.RejectedAsync("Item with id 999 not found!", Calls.EquipTalisman, new Msg.HeroEquipRequest(Gunner, 0, 999));
        Assert.Equal((1, 0), (game.Held("talisman_good_bone"), game.Held("talisman_lighter")));

        await game.CallAsync(Calls.UnequipTalisman, lighter);

        await game.RejectedAsync("Hero dont contain talisman on index 0!", Calls.UnequipTalisman, lighter);
        Assert.Equal(1, game.Held("talisman_lighter"));
    }

    [Fact]
    public async Task A_hero_on_the_map_or_in_the_arena_cannot_be_dismissed_or_upgraded_or_get_other_equipment()
    {
        Game onMap = await Game.StartAsync();
        // A new game begins on the map, where the hero is not found among those in town, so the
        // error differs from that in the arena.
        await onMap.RejectedAsync("Hero with Id 1 not found!", Calls.EquipEquipment, Equip(0, onMap.GiveEquipment("armor_road_vest")));

        Game game = await Game.StartAsync(World.Town);
        // Enough experience is provided so that LevelUpHero is refused because of the battle and
        // not for lack of currency.
        game.Set(CurrencyEnum.Exp, 10_000);
        Msg.HeroEquipRequest equipped = Equip(1, game.Give<TalismanItem>("talisman_bath_duck"));
        // The talisman must be worn before the battle starts, because the attempt to upgrade it
        // names it as equipment of the gunner.
        await game.CallAsync(Calls.EquipTalisman, equipped);
        await game.StartPvpAsync();
        (string Method, object Argument)[] changes =
        [
            (nameof(Calls.DismissHero), Gunner),
            (nameof(Calls.LevelUpHero), Gunner),
            (nameof(Calls.PromoteHero), new Msg.PromoteHeroRequest(Gunner, "longshot")),
            (nameof(Calls.EquipEquipment), Equip(0, game.GiveEquipment("armor_road_vest"))),
            (nameof(Calls.EquipTalisman), Equip(0, game.Give<TalismanItem>("talisman_lighter"))),
            (nameof(Calls.UpgradeTalisman), new Msg.UpgradeTalismanRequest(equipped.EquipmentId, [], Gunner, (int)TalismanLocation.Tavern)),
        ];

        foreach ((string method, object argument) in changes)
            await game.RejectedAsync("Hero 1 is in a battle", method, argument);
        // Hero 5 is not in the arena squad, so the ban applies to single heroes and not to the
        // whole tavern.
        await game.CallAsync(Calls.LevelUpHero, 5UL);
    }

    private static Msg.HeroEquipRequest Equip(int slot, Item item) => new(Gunner, slot, item.Id);
}
