/*
 * Plays through the warehouse as a user would: opening tabs, inspecting, locking, disassembling,
 * reforging and throwing away items. Each test seeds its own TestClient, moves around with the
 * WarehouseVisit helpers and then checks game.Window, the visible texts and the models.
 * Disassembling leads through RewardState when a single item is taken apart from its window, but
 * shows a toast message when a whole rarity is. Tests that change the inventory often finish with
 * AssertSameAfterLogin, to compare the state with the one after a new login.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.View.Warehouse;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Warehouse;

public sealed class WarehouseTests
{
    private const string Rifle = "weapon_second_hand_rifle";
    private const string Crossbow = "weapon_quiet_crossbow";
    private const string Lot = "chest_unsold_lot";
    private const string Trash = "chest_pile_of_trash";

    [Fact]
    public void The_button_to_disassemble_all_items_of_a_kind_appears_only_if_there_are_several()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give(Trash, 2));
        string all = game.Get<ILocalization>().GetText("disassemble_many");
        game.OpenWarehouse(WarehouseVisit.Stores);
        game.TapCell(Trash);
        Assert.Contains(all, game.Stage.Texts());

        DisassembleOne();
        Assert.DoesNotContain(all, game.Stage.Texts());

        DisassembleOne();
        Assert.DoesNotContain(game.Get<IWarehouseModel>().Items, item => item.Key == Trash);

        // Expects the item window to be open. After the first call it must still be open for the
        // remaining item, because the second call taps the button straight away.
        void DisassembleOne()
        {
            game.Stage.Tap("disassemble");
            game.RunUntil<RewardState>();
            game.Stage.RunFor(3);
            game.Stage.Tap("general_take");
        }
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Every_window_of_the_warehouse_can_be_opened_with_a_click_and_closed_with_its_button_or_Escape(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
            seed.Veteran().GiveEquipment(Crossbow, RarityEnum.Rare).Give("nanite_blue_legendary", 4).Give("talisman_lighter").Give(Trash)
                .FillStores(5000));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.ScrollTo(BuildingType.Warehouse);
        // Try leaves its window open at the end, so the next call starts inside it. The Escape
        // calls between them step back to the warehouse wherever the next window isn't opened from
        // the current one.
        Try<WarehouseEntryState>(() => game.Stage.Tap("downtown_building_name_warehouse"), "back");

        Try<ItemInfoState>(() => game.TapCell(Trash), "sign_close");
        game.Escape();
        game.TapImage(WarehouseVisit.Talismans);
        Try<TalismanState>(() => Use("talisman_lighter", "upgrade"), "close");
        game.Escape();
        game.TapImage(WarehouseVisit.Equipment);
        Try<SortingSelectState>(() => game.Stage.Tap("sorting"), "close");
        game.Escape();
        Try<RecycleByRarityState>(() => game.Stage.Tap("disassemble"), "close");
        game.Escape();

        // From here on the windows are nested: reforging opens the nanite selection, which opens
        // the filter. One Escape closes the filter, and the nanite is then inspected from the
        // selection.
        Try<ItemReforgeState>(() => Use(Crossbow, "reroll"), "sign_close");
        Try<SelectNaniteState>(() => game.Stage.Tap("reforge_nanite_select"), "close");
        Try<NaniteFilterState>(() => game.Stage.Tap("general_sorting"), "close");
        game.Escape();
        Try<ItemInfoState>(() => game.TapImage("nanite_blue"), "sign_close");
        game.Stage.Tap("general_use");
        Try<ItemReforgeResultState>(Reforge, "general_accept");

        void Use(string key, string action)
        {
            game.TapCell(key);
            game.Stage.Tap(action);
        }

        // Opens the window three times: once to leave it with Escape, once to leave it with its
        // button, and once to keep it open for the steps that follow. After each exit the window
        // must have the same type as before, so for the nanite selection that is ItemReforgeState.
        void Try<TState>(Action open, string close)
        {
            IReadOnlyState? before = game.Window;
            foreach (Action leave in (Action[])[game.Escape, Close])
            {
                // Since this runs repeatedly, an action that consumes something, such as Reforge,
                // needs a seed that covers all three runs.
                open();
                Assert.IsAssignableFrom<TState>(game.Window);
                game.Stage.Picture($"window-{typeof(TState).Name}-{language}");
                leave();
                Assert.Equal(before?.GetType(), game.Window?.GetType());
            }

            open();

            void Close()
            {
                // The prefix tells icons from texts: "sign_close" is tapped as an image, whereas
                // "close" or "general_accept" is looked up as a text.
                if (close.StartsWith("sign")) game.TapImage(close);
                else game.Stage.Tap(close);
            }
        }

        void Reforge()
        {
            game.Stage.Tap("reforge_action_button");
            // Waits for the model to finish before skipping, because the result isn't ready while
            // RepeatInProgress is set.
            game.RunUntil(() => !game.Get<IItemReforgeModel>().RepeatInProgress.Value);
            game.Stage.Tap("general_skip");
            game.Stage.RunFor(0.2);
        }
    }

    [Fact]
    public void The_player_must_unlock_an_item_before_it_can_be_disassembled()
    {
        using TestClient game = TestClient.Watch(seed => EmptyStores(seed).GiveEquipment(Rifle).GiveEquipment(Crossbow));
        game.OpenWarehouse(WarehouseVisit.Equipment);
        game.TapCell(Rifle);
        game.TapImage("padlock");
        game.Settle();
        game.Stage.Picture("item-locked");
        Assert.True(game.Stage.Views<WarehouseItemInfoWindowView>().Single().GetInChildren<ToggleButton>()!.IsChosen);

        // The first attempt happens while the item is locked and must only show the reason. The
        // window stays open, so the padlock can be tapped again right after.
        game.Stage.Tap("disassemble");
        Assert.Contains(game.Get<ILocalization>().GetText("warehouse_equipinfo_dissasemble_txt_blocked"), game.Stage.Texts());
        game.TapImage("padlock");
        game.Settle();
        game.Stage.Tap("disassemble");
        game.RunUntil<RewardState>();
        game.Stage.RunFor(3);
        game.Stage.Tap("general_take");

        Assert.IsType<WarehouseEntryState>(game.Window);
        Assert.Equal(Crossbow, Assert.Single(game.Get<IWarehouseViewModel>().CurrentItems).Key);
        // Counts visible cells only, as the grid may still hold a hidden one for the item that has
        // gone.
        Assert.Single(game.Stage.Views<LongGrid>().SelectMany(grid => grid.GetAllInChildren<CellContentView>()), cell => cell.IsShown());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Before_a_mod_is_disassembled_its_window_shows_the_parts_that_the_player_will_get()
    {
        using TestClient game = TestClient.Watch(seed => seed.PastTutorials().OpenTown().Give("mod_strength_rare").Give(Lot));
        // Remembers the amount on the server, because the promise is checked against the
        // difference. If the parts rise from 10 to 14, the window must have shown "x4".
        float before = game.OnServer.ResourcesHolder.Resources[ResourceEnum.ElectronicParts].Amount;
        game.OpenWarehouse(WarehouseVisit.Stores);

        // Opens the item window for a chest first. When the same window then shows the mod, it must no longer have the layout for a chest.
        game.TapCell(Lot);
        game.Stage.RunFor(0.4);
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.4);
        game.TapCell("mod_strength_rare");
        game.Stage.RunFor(0.4);
        game.Stage.Picture("warehouse-mod");
        WarehouseItemInfoWindowView window = game.Stage.Views<WarehouseItemInfoWindowView>().Single();
        // Copies the words now, since disassembling changes what is on the screen.
        string[] promised = window.Words();
        Rect contents = window.GetInChildren<CellContentHolderView>()!.Label.RectTransform.WorldRect;
        // Compares the edges of both rectangles in world space: the label has to end before the
        // stats begin, so the two can't overlap vertically.
        Assert.True(contents.Max.Y <= window.GetInChildren<StatsView>()!.RectTransform.WorldRect.Min.Y);

        game.Stage.Tap("disassemble");
        game.Settle();

        Assert.Contains($"x{game.OnServer.ResourcesHolder.Resources[ResourceEnum.ElectronicParts].Amount - before}", promised);
    }

    [Fact]
    public void Locked_items_are_not_disassembled_when_the_player_disassembles_all_items_of_a_rarity()
    {
        using TestClient game =
            TestClient.Watch(seed => EmptyStores(seed).GiveEquipment(Rifle).GiveEquipment(Crossbow).GiveEquipment(Rifle, RarityEnum.Rare));
        game.OpenWarehouse(WarehouseVisit.Equipment);
        game.TapCell(Crossbow);
        game.TapImage("padlock");
        game.Settle();
        game.Escape();

        game.Stage.Tap("disassemble");
        // Picks the last of the visible rarity buttons; hidden ones are left out because a click
        // couldn't reach them.
        game.Stage.Click(game.Stage.Views<GradeButtonView>().Where(button => button.IsShown()).Last());

        // Does not call Settle first, because the toast message with the received resources is visible for only a short time.
        game.RunUntil(() => game.Stage.Texts().Any(text => text.StartsWith("<sprite name=Scrap>")));
        game.Settle();

        game.Escape();
        game.TapCell(Crossbow);
        game.Stage.RunFor(1);
        Assert.IsType<ItemInfoState>(game.Window);
        // Two of the three items remain. The crossbow has just been opened, so exactly one rifle
        // was taken apart.
        Assert.Equal(2, game.Get<IWarehouseModel>().Items.OfType<IEquipmentItem>().Count());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void In_the_mode_for_throwing_items_away_a_click_removes_one_item_and_holding_for_two_seconds_removes_all()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give(Trash, 5).Give(Lot, 3));
        game.OpenWarehouse(WarehouseVisit.Stores);
        game.Stage.Tap("dump");

        game.TapCell(Trash);
        game.Settle();
        Assert.Contains("x4", game.CellOf(Trash).Words());

        game.Host.Clock.Stop(); // otherwise the two seconds could be over before the test looks at the screen
        // Presses without releasing, and only the stopped clock decides how long the press lasts.
        // It is moved by 1.4 seconds, which must not be enough, and then by 0.6, which makes
        // exactly 2.0.
        game.Stage.Input.PressPointer(game.CellOf(Lot).ScreenPoint());
        game.Stage.RunFor(0.3);
        game.Host.Clock.Advance(TimeSpan.FromSeconds(1.4));
        game.Stage.Picture("warehouse-holding");
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("general_proceed"), game.Stage.Texts());
        game.Host.Clock.Advance(TimeSpan.FromSeconds(0.6));
        // Gives the view frames in which to notice the new time before the pointer goes up;
        // otherwise the release could come first and end the press early.
        game.RunFrames(2);
        game.Stage.Input.ReleasePointer(default);
        game.Stage.RunFor(0.5);
        game.Stage.Picture("warehouse-precious");
        // Throwing away the whole stack asks for confirmation, and the lot is removed only after
        // this tap.
        game.Stage.Tap("general_proceed");
        game.Settle();
        Assert.DoesNotContain(game.Get<IWarehouseViewModel>().CurrentItems, item => item.Key == Lot);

        // Leaves the warehouse while the mode is still on. After coming back, a tap must open the
        // item window again rather than throw an item away.
        game.Stage.Press(Key.Escape);
        game.Settle();
        Assert.IsType<DowntownEntryState>(game.Window);
        game.OpenWarehouse(WarehouseVisit.Stores);
        game.TapCell(Trash);
        Assert.IsType<ItemInfoState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_warehouse_list_creates_only_the_visible_cells_even_for_1500_items()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().GiveEquipment(Crossbow, RarityEnum.Legendary);
            for (int i = 0; i < 1500; i++) seed.GiveEquipment(Rifle);
        });
        game.OpenWarehouse(WarehouseVisit.Equipment);
        Assert.Contains("S", game.CellOf(Crossbow).Words());
        // Counts the cells that exist, visible or not. With 1501 items, a grid with one cell per
        // item would far exceed the range.
        Assert.InRange(CountCells(), 48, 72);

        // The full name is needed because the bare word Warehouse means the namespace of these
        // tests here. Position 0 is the end of the list, where cells have to be reused rather than
        // added.
        game.Stage.Views<Brassfold.Cinderlot.View.Warehouse.Warehouse>()
            .Single().GetInChildren<ScrollView>()!.VerticalNormalizedPosition = 0;
        game.Stage.RunFor(0.1);
        game.Stage.Picture("warehouse-end");
        Assert.InRange(CountCells(), 48, 72);

        game.Stage.Tap("sorting");
        // Choosing a stat both sorts the list and closes the selection, so the warehouse must be
        // the current window again.
        game.Stage.Tap("stattype_strength");
        Assert.IsType<WarehouseEntryState>(game.Window);

        int CountCells() => game.Stage.Views<LongGrid>().Sum(grid => grid.GetAllInChildren<CellContentView>().Count);
    }

    /// <summary>Empties the stores, so that they have space for the resources from disassembled items.</summary>
    private static Seed EmptyStores(Seed seed)
    {
        seed.Veteran();
        // Runs after Veteran, so it overrides any amounts set there. The same seed is changed and
        // returned, which lets callers continue the chain.
        foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys) seed.Set(resource, 0);
        return seed;
    }
}
