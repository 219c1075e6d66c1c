/*
 * Plays through the car's trunk and the loot window on the map, driving a whole client with taps,
 * keys and stepped time. Each test opens a map with MapVisit.To and seeds heroes, trunk or pending
 * loot, then alternates player actions with waits until a certain window state is reached. Results
 * are read from the visible cells, from the client's models or, after Settle, from the server's
 * copy of the player. The helpers at the end fill the trunk to a chosen level and turn the visible
 * cells into amount labels.
 */
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class TrunkTests
{
    /// <summary>
    /// Runs in two languages because the pictures and the tapped texts depend on the language,
    /// while the expected amounts do not.
    /// </summary>
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void In_the_camp_the_player_can_heal_the_squad_and_throw_items_away(string language)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed =>
        {
            // With health 10 the squad counts as hurt, and the same number is the limit that
            // healing must exceed below.
            foreach (Hero hero in seed.Give("questitem_medkit", 2).Player.Garage.Cars[0].ReservedHeroes) hero.Health = 10;
            // The amounts 3, 2 and 1 differ, so that each pile can be found by its label alone.
            Load(seed, ("salvage_scrap_1", 3), ("salvage_parts_2", 2), ("salvage_fuel_1", 1));
            seed.Player.Garage.Cars[0].Trunk.AddSoft(860);
            seed.Player.Garage.Cars[0].Trunk.AddExp(123_456);
        });
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.Picture($"map-hurt-{language}");
        Assert.True(IsHurtMarked(game));
        game.TapImage("campfire");
        game.RunUntil<CampingState>();
        game.Stage.Picture($"map-camp-{language}");
        game.TapImage("medical-pack");
        game.Settle();
        // The healing is checked on the server's copy, so a change that only the client knows
        // about would not pass.
        Assert.All(game.OnServer.Garage.Cars[0].ReservedHeroes, hero => Assert.True(hero.Health > 10));
        game.Stage.Tap("expedition_camping_close");
        game.RunUntil<StayOnMapState>();
        Assert.False(IsHurtMarked(game));
        game.TapImage("campfire");

        game.Stage.Tap("expedition_camping_goto_inventory");
        game.Settle(); // items cannot be moved before the server has sent the contents of the trunk
        // A click moves one piece out of the pile of three, which leaves x2 in the trunk and adds
        // x1 to the items to be thrown away.
        game.Stage.Click(Cells(game).Single(cell => cell.Words()[^1] == "x3"));
        game.Stage.RunFor(1);
        // Two cells now read x1: the piece just moved and the fuel. The last one is the fuel that
        // still lies in the trunk.
        game.Hold(Cells(game).Last(cell => cell.Words()[^1] == "x1"));
        game.Stage.Picture($"loot-item-{language}");
        game.Stage.Tap("expedition_trunk_info_button_throw");
        game.Stage.Picture($"loot-camp-{language}");
        // The scrap is split into 1 and 2, the fuel is 1 and the parts are 2. Nothing is lost yet,
        // since the two x1 piles are only marked for disposal.
        Assert.Equal(["x1", "x1", "x2", "x2"], Amounts(game));
        Assert.Contains("x860", game.Stage.Views<AmountView>().Where(amount => amount.IsShown()).SelectMany(amount => amount.Words()));

        // The first Escape asks whether to discard the marked items, and the second one dismisses
        // that question and returns to the inventory without discarding anything.
        foreach (Type window in (Type[])[typeof(DiscardTrashDialogueState), typeof(ExpeditionInventoryState)])
        {
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.2);
            Assert.IsType(window, game.Window);
        }

        game.Stage.Tap("general_button_back");
        game.Stage.RunFor(0.5);
        // Only this answer really removes the two marked piles, so x2 and x2 must remain after the
        // next login.
        game.Stage.Tap("expedition_trunk_dump_accept");
        game.Settle();
        Assert.IsType<CampingState>(game.Window);
        game.AssertSameAfterLogin();
        game.TapImage("campfire");
        game.Stage.Tap("expedition_camping_goto_inventory");
        Assert.Equal(["x2", "x2"], Amounts(game));
        game.Stage.Press(Key.Escape);
        Assert.IsType<CampingState>(game.Window);
    }

    [Fact]
    public void If_loot_does_not_fit_into_the_trunk_the_player_can_leave_it_behind_and_the_drive_continues()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 start = game.CarCell();
        Int2 destination = start with { y = start.y + 5 };
        // The monster stands on the way to the destination: from y = 10 the car meets it at 13 and
        // wants to reach 15.
        game.LogIn(seed =>
        {
            seed.Player.Map.MapInfo!.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, start with { y = start.y + 3 }));
            // One unit stays free, so that the loot of the fight cannot fit as a whole.
            Load(seed, ("salvage_scrap_1", SizeOf(seed) - 1));
        });
        game.Tap(destination);
        // The first tap plans the path and the second one starts the drive.
        game.Tap(destination);
        game.Win();
        Assert.IsType<LootSyncState>(game.Window);
        game.Stage.Picture("loot");
        string[] found = [.. Amounts(game)];

        game.Stage.Tap("combat_loot_collect_all_button");
        Assert.Contains(game.Get<ILocalization>().GetText("combat_loot_text_nospace"), game.Stage.Texts());
        Assert.IsType<LootSyncState>(game.Window);
        game.Stage.Click(Cells(game)[^1]);
        game.Stage.RunFor(0.2);
        game.Stage.Picture("loot-full");
        game.LeaveLoot();
        game.RunUntil<StayOnMapState>();

        // The fight and the loot window interrupt the drive after three cells, but must not cancel
        // the remaining two.
        Assert.Equal(destination, game.CarCell());
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void If_all_loot_was_collected_its_window_closes_after_a_short_delay_or_a_click(bool isHurried)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed => seed.Player.Loot.Put([seed.Create("salvage_scrap_1"), seed.Create("salvage_scrap_3")]));
        game.RunUntil<LootSyncState>();
        game.Stage.RunFor(0.5);

        game.Stage.Tap("combat_loot_collect_all_button");
        // The cells are still visible directly after the tap, which proves that the window does
        // not close at once.
        Assert.Equal(2, Cells(game).Length);

        Int2 car = game.CarCell();
        Int2 destination = car with { y = car.y + 2 };
        if (isHurried) game.Tap(destination);
        // The hurried case waits half as long, so there the tap has to close the window instead of
        // the delay.
        game.Stage.RunFor(isHurried ? 0.15 : 0.3);
        Assert.Empty(Cells(game));
        // The pattern does not match a missing or empty path. Without a tap no path may lead to
        // the destination, and with one the same tap must close the window and plan the path.
        Assert.Equal(isHurried, game.Location().PathDrawer.Value is [.., var end] && end == destination);
        Assert.IsType<StayOnMapState>(game.Window);
    }

    /// <summary>
    /// The number is the free room in the trunk. With room 1 the cheap scrap would still fit, so
    /// the player is warned; with room 0 only the value of the item decides.
    /// </summary>
    [Theory]
    [InlineData("salvage_scrap_1", 1, true)]
    [InlineData("salvage_scrap_1", 0, false)]
    [InlineData("salvage_scrap_3", 0, true)]
    [InlineData("questitem_medkit", 0, true)] // medkits are common, but count as valuable
    public void The_player_is_warned_before_leaving_loot_behind_that_is_valuable_or_would_still_fit(string key, int room, bool isWarned)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed =>
        {
            seed.Player.Loot.Put([seed.Create(key)]);
            Load(seed, ("salvage_parts_1", SizeOf(seed) - room));
        });
        game.RunUntil<LootSyncState>();
        game.Stage.RunFor(0.5);

        game.Stage.Tap("combat_loot_leave_button");
        game.Stage.Picture($"loot-question-{key}-{room}");
        Assert.Equal(isWarned, game.Window is LeaveLootDialogueState);
        if (!isWarned) return;

        game.Stage.Tap("combat_loot_leave_decline");
        game.Stage.Tap("combat_loot_collect_all_button");
        game.LeaveLoot();
        game.RunUntil<StayOnMapState>();
        game.Settle();
        // Collecting after the declined question succeeds only if there was room. The trunk is
        // filled with a different item, so a match can only come from the loot.
        Assert.Equal(room > 0, game.OnServer.Garage.Cars[0].Trunk.Items.Items.Any(item => item.Key == key));
    }

    [Fact]
    public void A_hero_has_the_same_health_in_the_camp_and_in_the_tavern()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains, seed =>
        {
            // This talisman changes the health by a percentage, which results in fractions.
            foreach (Hero hero in seed.Player.Heroes) hero.EquipTalisman(0, (TalismanItem)seed.Create("talisman_good_bone"));
        });
        game.TapImage("campfire");
        game.RunUntil<CampingState>();
        var squad = game.Get<IMapModelInternal>().HeroesOnMap;

        // The label always belongs to the current hero, so it is read before the next hero is
        // selected. The array holds the texts themselves, not a query that would run later.
        string[] atHome = [.. squad.Select(hero =>
        {
            game.Get<ITavernModel>().SetCurrentHero(hero);
            return game.Get<IHeroInfoViewModel>().HealthLabel.Value;
        })];

        // The order counts too: the cards in the camp must follow the order of the squad on the
        // map.
        Assert.Equal(
            atHome,
            game.Stage.Views<HeroCardView>().Where(card => card.IsShown()).Select(card => card.HealthView.Words().Single()));
    }

    /// <summary>
    /// Matches a text that is exactly a plus sign, not one that merely contains it.
    /// </summary>
    private static bool IsHurtMarked(TestClient game) => game.Stage.Texts().Contains("+");

    /// <summary>
    /// Takes a snapshot of the visible cells, so it has to be called again after each change.
    /// </summary>
    private static CellContentView[] Cells(TestClient game) => [.. game.Stage.Views<CellContentView>().Where(cell => cell.IsShown())];

    /// <summary>
    /// The last word of a cell is its amount, for example x3.
    /// </summary>
    private static IEnumerable<string> Amounts(TestClient game) => Cells(game).Select(cell => cell.Words()[^1]);

    private static int SizeOf(Seed seed) => seed.Player.Garage.Stats[CarStatsEnum.Trunk];

    /// <summary>
    /// Puts the items straight into the trunk of the first car. Callers choose amounts that respect
    /// the capacity from SizeOf.
    /// </summary>
    private static void Load(Seed seed, params (string Key, int Amount)[] items)
    {
        foreach ((string key, int amount) in items) seed.Player.Garage.Cars[0].Trunk.Put(seed.Create(key, amount));
    }
}
