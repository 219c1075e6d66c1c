using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.View.Mainscreen;
using Brassfold.Cinderlot.View.Shop;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Shop;

public sealed class SpecialOfferWindowTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_new_special_offer_opens_in_the_town_and_the_player_can_open_the_details_of_its_items(string language)
    {
        IStuff world = TestWorld.EditedWithoutStory(TestWorld.ImmediateOffers);
        using TestClient game = WithOffers(world, "offer_road_pack", "offer_field_surgeon");
        game.Get<ISettingsModel>().SetLanguage(language);
        for (int shown = 0; shown < 2; shown++)
        {
            game.RunUntil<StarterPack2State>();
            game.Stage.RunFor(0.2);
            SpecialOfferPopupView window = game.Stage.Views<SpecialOfferPopupView>().Single();
            game.Stage.Picture($"offer-{shown}-{language}");
            foreach (CellContentView cell in window.GetAllInChildren<CellContentView>().Where(cell => cell.IsShown()).ToArray())
            {
                game.Stage.Click(cell);
                game.Stage.RunFor(0.2);
                if (game.Window is StarterPack2State) continue; // a click on an offered currency opens no further window

                game.Stage.Picture($"offer-{shown}-{game.Window!.GetType().Name}-{language}");
                game.Stage.Tap("close");
                Assert.IsType<StarterPack2State>(game.Window);
            }

            game.TapImage("sign_close");
        }

        string[] names = [.. game.Stage.Views<SpecialOfferPreviewView>().Where(tile => tile.IsShown()).Select(tile => tile.Words()[0])];
        game.EnterShop();

        // This text is shown only if the game has no store.
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("shop_text_earn_gems"), game.Stage.Texts());
        SpecialOfferView[] offers = [.. game.Stage.Views<SpecialOfferView>().Where(tile => tile.IsShown())];
        Assert.Equal(names, offers.Select(tile => tile.Words()[0]));
        Assert.Equal(2, names.Length);

        game.Stage.Click(offers[0]);
        game.Stage.RunFor(0.2);
        game.Stage.Tap("general_buy");
        game.Stage.Picture($"offer-question-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText("trial_store_question"), game.Stage.Texts());
        game.Stage.Tap("question_not_now");
        game.Settle();
        Assert.IsType<ShopEntryState>(game.Window);
    }

    [Fact]
    public void Special_offers_that_are_sold_in_a_fixed_order_become_available_one_after_another()
    {
        IStuff world = TestWorld.EditedWithoutStory(
            ("ShopSpecialOffersKeys.csv", table =>
                Regex.Replace(table, "(?m)(manor|TavernLevelup,3),[0-9]+,[0-9]+,([0-9]+),1,.*,", "$1,0,120,$2,1,kit,Consecutive,")));
        using TestClient game = WithOffers(world, "offer_road_pack", "offer_field_surgeon");
        game.RunUntil<StarterPack2State>();
        game.Stage.RunFor(0.2);

        // Closes the window, because the previews of offers in the town do not react to clicks while it is open.
        game.TapImage("sign_close");
        game.Stage.RunFor(0.5);
        game.Stage.Click(game.Stage.Views<SpecialOfferPreviewView>().Single(tile => tile.IsShown()));
        game.Stage.RunFor(0.2);
        SpecialOfferPopupView window = game.Stage.Views<SpecialOfferPopupView>().Single();
        Button buy = game.Stage.Labels().Last(label => label.Text == "Buy").GetInParents<Button>()!;
        Assert.True(buy.Interactable);

        game.TapImage("sign_right");
        game.Stage.Picture("offer-group");
        // This offer has not started yet, so it has no countdown and cannot be bought.
        Assert.Equal(("Field Surgeon", false), (window.Words()[0], buy.Interactable));

        game.TapImage("sign_left");
        Assert.Equal(("Road Pack", true), (window.Words()[1], buy.Interactable));

        game.Stage.Click(window.GetAllInChildren<CellContentView>().First(cell => cell.IsShown()));
        game.Stage.RunFor(0.2);
        Assert.IsType<SpecialOfferItemContentDetailsState>(game.Window);
        game.Advance(TimeSpan.FromHours(3));
        game.Stage.RunFor(0.3);
        Assert.Equal("Field Surgeon", game.ShownWindows().Single().Words()[1]);

        game.Advance(TimeSpan.FromHours(3));
        game.Stage.RunFor(0.3);
        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.Empty(game.ShownWindows());
    }

    [Fact]
    public void The_possible_contents_of_a_chest_are_no_longer_shown_when_the_player_selects_another_item()
    {
        IStuff world = TestWorld.EditedWithoutStory(
            TestWorld.ImmediateOffers,
            ("ShopSpecialOffersContent.csv", table => Regex.Replace(table, "road_pack,.*\n", "").TrimEnd()
                + "\nroad_pack,Chest,chest_materials,1,Rare\nroad_pack,Contracts,contract_rare,1,Rare\n"));
        using TestClient game = WithOffers(world, "offer_road_pack");
        game.Get<IAccessibilityStatesModel>().TryOpen();
        game.Stage.RunFor(0.2);
        CellContentView[] cells =
            [.. game.Stage.Views<SpecialOfferPopupView>().Single().GetAllInChildren<CellContentView>().Where(cell => cell.IsShown())];

        Assert.NotEmpty(ContentsOf(cells[0]));
        Assert.Empty(ContentsOf(cells[1]));
        Assert.NotEmpty(ContentsOf(cells[0]));

        CellContentView[] ContentsOf(CellContentView cell)
        {
            game.Stage.Click(cell);
            game.Stage.RunFor(0.3);
            CellContentView[] contents =
            [
                .. game.Stage.Views<CellContentHolderView>().Where(holder => holder.IsShown())
                    .SelectMany(holder => holder.GetAllInChildren<CellContentView>()),
            ];
            game.Stage.Picture($"offer-item-{cells.IndexOf(cell)}");
            game.Stage.Tap("close");
            game.Stage.RunFor(0.3);
            return contents;
        }
    }

    [Theory]
    [InlineData("English", "30 days of charge", "30 days")]
    [InlineData("Russian", "30 дней заряда", "30 дней")]
    public void The_offer_for_the_battle_analyzer_says_for_how_many_days_it_can_be_used(string language, string charge, string days)
    {
        using TestClient game = WithOffers(TestWorld.EditedWithoutStory(TestWorld.ImmediateOffers), "offer_worrier");
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<IAccessibilityStatesModel>().TryOpen();
        game.Stage.RunFor(0.3);
        game.Stage.Picture($"offer-analyzer-{language}");
        Assert.Contains(charge, game.Stage.Views<SpecialOfferPopupView>().Single().Words());

        game.TapImage("sign_close");
        game.Stage.Picture($"offer-analyzer-town-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText("general_charge_long"), game.Stage.Texts());
        game.EnterShop();
        game.Stage.Picture($"offer-analyzer-shop-{language}");
        SpecialOfferView tile = game.Stage.Views<SpecialOfferView>().Single(offer => offer.IsShown());
        Assert.Contains(days, tile.Words());
        Assert.DoesNotContain(tile.GetAllInChildren<TextLabel>(), label => label.IsCut);
    }

    private static TestClient WithOffers(IStuff world, params string[] keys)
    {
        TestClient game = TestClient.Watch(
            seed =>
            {
                seed.Veteran();
                foreach (string key in keys) seed.Player.Shop.TryAddSpecialOffer(world.Get<ShopSpecialOffersKeys>().Row(key), seed.Player);
            },
            world,
            ConnectedStore.Installer);
        game.Advance(TimeSpan.FromHours(1));
        return game;
    }
}
