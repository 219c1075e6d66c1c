/*
 * Checks what a hero may wear, in which slot, and when his outfit is locked. Each test gives the
 * player some items, turns them into requests with Wear and sends these to equip or unequip the
 * gunner. Afterwards the number held in the warehouse tells where a piece is, since a worn one
 * does not count there. Repeated and refused requests are included because they must neither lose
 * nor double an item.
 */
namespace Brassfold.Cinderlot.Tests.Rules;

public class OutfitTests
{
    private const ulong Gunner = 1;

    [Theory]
    [InlineData("weapon_ladle", "You try equip wrong item type! hero weapon type - rifle, you try equip - syringe")]
    [InlineData("weapon_second_hand_rifle weapon_quiet_crossbow", "You have already full inventory for this type Weapon")]
    [InlineData("armor_road_vest armor_wax_coat", "You have already full inventory for this type Armor")]
    [InlineData("jewelry_slow_watch jewelry_slow_watch", "You try equip item type which already equipped - watch")]
    [InlineData("jewelry_slow_watch jewelry_laurel_hat jewelry_sunday_boots", "You have already full inventory for this type Jewelry")]
    public async Task The_last_piece_does_not_fit(string pieces, string error)
    {
        Game game = await Game.StartAsync(World.Town);
        // The position in the string is the slot: of two watches the first goes to slot 0 and the
        // second to slot 1, where it is refused for its type. With a single piece, such as the
        // ladle, the loop below has nothing to send.
        Msg.HeroEquipRequest[] requests = [.. pieces.Split(' ').Select((key, slot) => Wear(slot, game.GiveEquipment(key)))];
        foreach (Msg.HeroEquipRequest request in requests[..^1])
            await game.CallAsync(Calls.EquipEquipment, request);

        await game.RefusedAsync(error, Calls.EquipEquipment, requests[^1]);
    }

    [Fact]
    public async Task A_piece_replaces_the_one_in_its_slot_and_comes_off_even_into_a_full_warehouse()
    {
        Game game = await Game.StartAsync(World.Town);
        // The power without a weapon, which must return exactly once the rifle is off.
        decimal bare = game.Player.FindHero(Gunner).PowerValue;
        EquipmentItem[] rifles = [game.GiveEquipment("weapon_second_hand_rifle"), game.GiveEquipment("weapon_quiet_crossbow")];

        foreach (EquipmentItem rifle in rifles)
            await game.CallAsync(Calls.EquipEquipment, Wear(0, rifle));
        // Equipping the worn rifle again is accepted and must change nothing. The refused ladle
        // after it must not push the rifle out of its slot either.
        await game.CallAsync(Calls.EquipEquipment, Wear(0, rifles[1]));
        await game.RefusedAsync("wrong item type", Calls.EquipEquipment, Wear(0, game.GiveEquipment("weapon_ladle")));

        await game.LoginAgainAsync();
        Assert.True(game.Player.FindHero(Gunner).PowerValue > bare);
        Assert.Equal([1, 0], rifles.Select(rifle => game.Held(rifle.Key)));

        // The first rifle and the ladle fill both places, so the second rifle comes back as a
        // third item beyond the capacity.
        game.Player.Inventory.EquipmentInventory.SetCapacity(2);
        await game.CallAsync(Calls.UnequipEquipment, Wear(0, rifles[1]));
        Assert.Equal((bare, 1), (game.Player.FindHero(Gunner).PowerValue, game.Held(rifles[1].Key)));
        await game.RefusedAsync("Hero dont contain item on index 0!", Calls.UnequipEquipment, Wear(0, rifles[1]));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public async Task A_talisman_in_a_slot_that_the_class_lacks_comes_off_at_login(int slot, int inWarehouse)
    {
        Game game = await Game.StartAsync(World.Town);
        await game.CallAsync(Calls.EquipTalisman, Wear(slot, game.Give<TalismanItem>("talisman_lighter")));
        Msg.HeroEquipRequest second = Wear(0, game.Give<TalismanItem>("talisman_good_bone"));
        // One talisman is all this hero can carry, whichever slot it is in, so a free slot 0 does
        // not help.
        await game.RefusedAsync("You have already full inventory for talismans", Calls.EquipTalisman, second);

        await game.LoginAgainAsync();

        // In slot 1 the talisman stays on through the login and the warehouse has none; from slot
        // 2 it comes back as one.
        Assert.Equal(inWarehouse, game.Held("talisman_lighter"));
    }

    [Fact]
    public async Task A_talisman_replaces_the_one_in_its_slot_and_comes_off_once()
    {
        Game game = await Game.StartAsync(World.Town);
        Msg.HeroEquipRequest lighter = Wear(0, game.Give<TalismanItem>("talisman_lighter"));
        await game.CallAsync(Calls.EquipTalisman, Wear(0, game.Give<TalismanItem>("talisman_good_bone")));
        await game.CallAsync(Calls.EquipTalisman, lighter);
        // Sent twice on purpose: the repetition must not put a copy of the worn talisman into the
        // warehouse.
        await game.CallAsync(Calls.EquipTalisman, lighter);
        await game.RefusedAsync("Item with id 999 not found!", Calls.EquipTalisman, new Msg.HeroEquipRequest(Gunner, 0, 999));
        Assert.Equal((1, 0), (game.Held("talisman_good_bone"), game.Held("talisman_lighter")));

        await game.CallAsync(Calls.UnequipTalisman, lighter);

        await game.RefusedAsync("Hero dont contain talisman on index 0!", Calls.UnequipTalisman, lighter);
        // Still one after the refused second removal, so the talisman was not handed out twice.
        Assert.Equal(1, game.Held("talisman_lighter"));
    }

    [Fact]
    public async Task A_hero_in_a_car_or_in_the_arena_stays_as_he_is()
    {
        // Without the town the game starts with the heroes in a car, where the request does not
        // find them at all.
        Game onMap = await Game.StartAsync();
        await onMap.RefusedAsync("Hero with Id 1 not found!", Calls.EquipEquipment, Wear(0, onMap.GiveEquipment("armor_road_vest")));

        Game game = await Game.StartAsync(World.Town);
        // Pays for the level of hero 5 at the end, and keeps a lack of experience from being the
        // gunner's obstacle.
        game.Set(CurrencyEnum.Exp, 10_000);
        Msg.HeroEquipRequest worn = Wear(1, game.Give<TalismanItem>("talisman_bath_duck"));
        // Has to happen before the arena battle, which would block it; the upgrade below needs a
        // talisman that is already worn.
        await game.CallAsync(Calls.EquipTalisman, worn);
        await game.StartPvpAsync();
        (string Method, object Argument)[] changes =
        [
            (nameof(Calls.DismissHero), Gunner),
            (nameof(Calls.LevelUpHero), Gunner),
            (nameof(Calls.PromoteHero), new Msg.PromoteHeroRequest(Gunner, "longshot")),
            (nameof(Calls.EquipEquipment), Wear(0, game.GiveEquipment("armor_road_vest"))),
            (nameof(Calls.EquipTalisman), Wear(0, game.Give<TalismanItem>("talisman_lighter"))),
            (nameof(Calls.UpgradeTalisman), new Msg.UpgradeTalismanRequest(worn.EquipmentId, [], Gunner, (int)TalismanLocation.Tavern)),
        ];

        foreach ((string method, object argument) in changes)
            await game.RefusedAsync("Hero 1 is in a battle", method, argument);
        // Hero 5 does not fight, so the lock must not reach him.
        await game.CallAsync(Calls.LevelUpHero, 5UL);
    }

    /// <summary>
    /// The same request serves to put on and to take off, for equipment and talismans alike, and
    /// names the gunner as the wearer.
    /// </summary>
    private static Msg.HeroEquipRequest Wear(int slot, Item item) => new(Gunner, slot, item.Id);
}
