using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.View.Mainscreen;
using Brassfold.Cinderlot.ViewModel.Settings;

namespace Cinderlot.Client.View.Tests.Town;

public sealed class OfferRowTests
{
    [Fact]
    public void A_special_offer_that_the_player_has_closed_remains_as_a_small_preview_in_the_town_until_it_expires()
    {
        IStuff world = TestWorld.EditedWithoutStory(TestWorld.ImmediateOffers);
        using TestClient game = TestClient.Watch(
            seed =>
            {
                seed.Veteran();
                foreach (string key in (string[])["offer_road_pack", "offer_field_surgeon"])
                    seed.Player.Shop.TryAddSpecialOffer(world.Get<ShopSpecialOffersKeys>().Row(key), seed.Player);
            },
            world,
            ConnectedStore.Installer);
        game.Advance(TimeSpan.FromHours(1));
        CloseOffers(game);
        game.Stage.Picture("town-offers");
        Assert.Equal(["Field Surgeon", "Road Pack"], Tiles(game).Select(tile => tile.Words()[0]));

        game.TapImage("first-aid-kit");
        Assert.IsType<StarterPack2State>(game.Window);

        CloseOffers(game);
        game.Advance(TimeSpan.FromDays(3));
        game.Stage.RunFor(0.2);
        Assert.Empty(Tiles(game));
    }

    [Fact]
    public void The_offer_to_link_an_account_shows_its_reward_and_can_be_hidden_permanently()
    {
        using TestClient game = TownVisit.Enter();
        IFacebookConnectPopupViewModel offer = game.Get<IFacebookConnectPopupViewModel>();

        offer.ShowPopup();
        Assert.True(offer.IsActive.Value);
        Assert.NotEmpty(offer.Content.Value);
        game.Stage.Picture("link-account");
        game.Stage.Click(game.Stage.Views<Toggle>().Single(toggle => toggle.IsShown()));
        game.TapImage("sign_close");

        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.True(offer.IsFacebookDisabled.Value);
    }

    private static IEnumerable<SpecialOfferPreviewView> Tiles(TestClient game) =>
        game.Stage.Views<SpecialOfferPreviewView>().Where(tile => tile.IsShown());

    private static void CloseOffers(TestClient game)
    {
        while (game.Window is StarterPack2State)
        {
            game.Get<INestedStateMachine>().Event(ClosableState.CloseButton);
            game.Stage.RunFor(0.5);
        }
    }
}
