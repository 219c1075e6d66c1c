/*
 * Follows a purchase from the question with its price to the host's record or to the shop.
 * PriceShown waits for the price question and reads the price from it, so the tests need no fixed
 * amounts and still work when the tables change. One test declines an offer and accepts another,
 * then compares all balances. The other gives the player too little money and follows the way to
 * the shop.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Common.ViewModel.Fsm;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests purchases that the player must confirm, with the prices from the host's tables.</summary>
public sealed class PaymentTests
{
    [Fact]
    public void The_server_charges_only_for_an_accepted_offer_and_not_for_a_declined_one()
    {
        using Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.Veteran());
        long player = game.Reach<DowntownEntryState>().PlayerId;
        // This copy becomes the expected result. Only the accepted price is subtracted from it
        // later.
        var expected = game.Host.ReadRecord(player).Currencies.ToDictionary();

        game.Enter<IMissionsBuildingViewModel>();
        game.Get<IAvailableMissionsWindowViewModel>().ForceRefreshMissions();
        Assert.InRange(PriceShown(game).Amount, 1, int.MaxValue);
        // Nothing is subtracted for this declined offer, so a charge for it would show up in the
        // final comparison.
        game.Stage.Tap("question_not_now");
        game.Escape();

        game.Enter<IBarBuildingViewModel>();
        game.Use<ITavernViewModel>().PurchaseTavernCapacity();
        ICurrencyPriceUnit price = PriceShown(game);
        Assert.InRange(price.Amount, 1, int.MaxValue);
        game.Stage.Picture("flow-paid-question");
        game.Stage.Tap("general_buy");
        game.Settle();

        game.Quit();
        game.Host.Stop();
        // With a price of 50 in one currency, that entry must be lower by exactly 50, and the
        // other entries must be unchanged.
        expected[(int)price.CurrencyType] -= price.Amount;
        Assert.Equal(expected, game.Host.ReadRecord(player).Currencies.ToDictionary());
    }

    [Theory]
    [InlineData(CurrencyEnum.Soft, "")]
    [InlineData(CurrencyEnum.Hard, "market_tab")]
    public void A_player_without_enough_money_is_offered_the_shop(CurrencyEnum currency, string tab)
    {
        // Sets the currency for more space in the warehouse, which costs gems in the released tables.
        GameFiles files = GameFiles.WithoutStory.With("ShopServices.csv", @"(storageupgrade,\d+,\d+),Hard", $"$1,{currency}");
        using Playthrough game = Playthrough.Resume(files, seed => seed.Veteran().Set(currency, 1));
        game.Reach<DowntownEntryState>().Enter<IWarehouseBuildingViewModel>();
        Args? entry = null;
        // Keeps the arguments of the latest state change. When the shop is reached, they tell
        // which tab it was asked to open.
        game.Get<IMainStateMachine>().OnStateChanged += (_, _, args) => entry = args;

        game.Use<IWarehouseViewModel>().DoExpandAction();
        Assert.Equal(currency, PriceShown(game).CurrencyType);
        game.Stage.Tap("general_buy");
        game.Reach<GoToShopState>().Pass(seconds: 0.5);
        game.Stage.Picture("flow-go-to-shop");
        game.Use<IDialogueViewModel>().Accept();

        game.Reach<Model.Fsm.Shop.ShopState>();
        // Arguments of another type give null here, which matches neither expected tab.
        Assert.Equal(tab, (entry as EntryArgs)?.Id);
    }

    /// <summary>
    /// Works only while a price question is open or about to open. Single throws if the price has
    /// no unit or several units.
    /// </summary>
    private static ICurrencyPriceUnit PriceShown(Playthrough game) =>
        (ICurrencyPriceUnit)game.Reach<IDialogueWithPriceState>().Use<IDialogueWithPriceViewModel>().Price.Price.Value!.PriceUnits.Single();
}
