using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.ViewModel.Currencies;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class MoneyTests
{
    [Theory]
    [InlineData(0, false, "Free")]
    [InlineData(250, false, "<color=white>250</color> <sprite name=\"soft\">")]
    [InlineData(20_000, false, "<color=#B00000>20K</color> <sprite name=\"soft\">")]
    [InlineData(250, true, "<color=#87A727>250</color>/12.3K<sprite name=\"soft\">")]
    public void The_colour_of_a_price_shows_whether_the_player_can_pay(int cost, bool showsHolding, string expected)
    {
        using TestClient game = TestClient.Watch(seed => seed.Set(CurrencyEnum.Soft, 12_345));
        TextLabel label = game.Stage.Resources.Open("Price").GetInChildren<TextLabel>()!;
        var view = label.Owner.Add<PriceItemView>();
        view.ShowAvailables = showsHolding;
        using PriceItemViewModel price = game.Get<IPriceItemViewModelFactory>().GetPriceItemViewModel();
        view.Initialize(price);

        price.SetPrice(Coins(cost));
        game.RunFrames(2);

        Assert.Equal(expected, label.Text);
    }

    [Theory]
    [InlineData(false, "EUR", "4.99")]
    [InlineData(true, "EUR", "5")]
    public void The_default_price_of_a_gem_pack_is_shown_until_the_store_has_responded(bool received, string code, string digits)
    {
        using var test = new TestWindow("Well", _ => { });
        TextLabel label = test.Stage.Resources.Open("Price").GetInChildren<TextLabel>()!;
        var hasResponded = new ModelItem<bool>(false);
        var unit = Substitute.For<IRealTextPriceUnitViewModel>();
        unit.DefaultPrice.Returns(4.99m);
        unit.LocalizedPrice.Returns(new ModelItem<decimal>(5));
        unit.IsoCurrencyCode.Returns(new ModelItem<string?>(code));
        unit.PriceReceived.Returns(hasResponded);
        var price = Substitute.For<ITextPriceViewModel>();
        price.PriceUnits.Returns([unit]);
        label.Owner.Add<TextPriceView>().Initialize(price);

        hasResponded.Set(received);
        test.Stage.RunFrames(2);

        Assert.Contains(digits, label.Text.Replace(',', '.'));
        Assert.Matches(received ? "€|EUR" : @"\$|USD", label.Text);
    }

    [Fact]
    public void Prices_are_formatted_again_after_a_change_of_the_language()
    {
        using TestClient game = TestClient.Watch(seed => seed.Set(CurrencyEnum.Soft, 12_345));
        TextLabel label = game.Stage.Resources.Open("Price").GetInChildren<TextLabel>()!;
        label.Owner.Add<TextPriceView>().Initialize(new TextPriceViewModel(Coins(12_345)));
        using PriceUnitViewModel cost = PriceUnitViewModel.GetPriceUnitViewModel(Coins(12_345).PriceUnits[0], game.Get<IWallet>());
        CellContentView cell = new WidgetGrid(game.Stage, 150, 150).Cell(cost);
        game.RunFrames(2);
        Assert.Contains("12.3K", label.Text);
        Assert.Contains("12.3K/12.3K", cell.Words());

        game.Get<ISettingsModel>().SetLanguage("Russian");
        game.RunFrames(2);
        Assert.Contains("12,3\u00A0тыс.", label.Text);
        Assert.Contains("12\u00A0345/12\u00A0345", cell.Words());
    }

    [Fact]
    public void The_player_pays_the_displayed_price_only_after_accepting_the_question()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        var warehouse = game.Get<IWarehouseModel>();
        var price = (ICurrencyPriceUnit)warehouse.ExpandInventoryItemsHolderCapacityPrice.Value!.PriceUnits.Single();
        IReadOnlyModelItem<int> balance = game.Get<IPlayerCurrenciesModel>().Currencies[price.CurrencyType];
        int before = balance.Value;
        DialogueWithPriceView window = game.Stage.Views<DialogueWithPriceView>().Single();
        game.Get<IMainStateMachine>().Event(DowntownState.OpenWarehouse);

        foreach ((int button, int paid) in ((int, int)[])[(0, 0), (1, price.Amount)])
        {
            warehouse.ShowGeneralInventoryExpandWindow();
            game.Stage.RunFor(0.6); // a question that follows another one ignores clicks for half a second
            game.Stage.Picture("paid-dialogue");
            Assert.Contains($"{price.Amount}", window.Words());

            game.Stage.Click(window.GetAllInChildren<Button>()[button]);
            game.Settle();
            Assert.Equal(before - paid, balance.Value);
        }
    }

    [Fact]
    public void Flying_coins_go_to_a_temporary_counter_if_no_other_counter_is_on_the_screen()
    {
        var balance = new ModelItem<int>(400);
        var shown = Substitute.For<IPlayerCurrenciesViewModel>();
        shown.Currencies[CurrencyEnum.Soft].Returns(balance);
        shown.When(each => each.ApplyNextDelta(CurrencyEnum.Soft)).Do(_ => balance.Set(8400));
        using var test = new TestWindow("FlyingCurrencies", bind =>
        {
            bind.BindInstance(shown);
            bind.Bind<FlyingCurrenciesViewModel>().AsAllContracts();
            bind.Bind<PhantomCurrencyRecieverViewModel>().AsAllContracts();
            bind.BindInstance(Substitute.For<Brassfold.Cinderlot.ViewModel.Quests.IDialogueViewModel>());
        });
        Stage stage = test.Stage;
        CurrencyView counter = stage.Views<CurrencyView>().First();
        CanvasGroup panel = counter.GetInParents<CanvasGroup>()!;

        // In the second run, the counter starts with the value that it had after the first one.
        for (int gain = 0; gain < 2; gain++)
        {
            Assert.Equal(0, panel.Alpha);
            var flight = new FlyingCurrenciesInfo(CurrencyEnum.Soft, 8000) { Source = counter.Transform.Parent!.Parent!.Parent!.Position };
            test.Get<IPhantomCurrencyRecieverViewModelInternal>().Recieve(flight);
            stage.RunFor(0.6);
            stage.Picture("flying-coins");
            Assert.Equal(1, panel.Alpha);
            Assert.True(counter.RectTransform.WorldRect.Contains(flight.Target.XY()));
            Assert.Equal(28, stage.Views<ParticleSystem>().First().Count, tolerance: 3f);

            stage.RunFor(2.6);
            Assert.Equal(["8400"], counter.Words());
            Assert.All(stage.Views<ParticleSystem>(), coins => Assert.Equal(0, coins.Count));
        }
    }

    [Fact]
    public void The_temporary_counter_for_flying_coins_disappears_early_if_texts_appear_below_it()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Stage.RunFor(0.5);
        game.Get<IPhantomCurrencyRecieverViewModelInternal>().Recieve(new FlyingCurrenciesInfo(CurrencyEnum.Soft, 8000));
        CanvasGroup counter = game.Stage.Views<PhantomCurrencyRecieverView>().First().GetInChildren<CanvasGroup>()!;
        game.Stage.RunFor(1);
        Assert.Equal(1, counter.Alpha);

        game.Get<INestedStateMachine>().Event(ClosableState.CloseButton);
        game.Stage.RunFor(1);
        game.Stage.Picture("coins-left");
        Assert.Equal(0, counter.Alpha);
    }

    private static IPrice Coins(int amount) => new Price([new CurrencyPriceUnit(CurrencyEnum.Soft, amount)]);
}
