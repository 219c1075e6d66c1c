using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Windows that queue up, are covered by a reconnect or cost money.</summary>
public sealed class PopupTests
{
    [Theory]
    [InlineData(typeof(DowntownEntryState))]
    [InlineData(typeof(SettingsState))]
    [InlineData(typeof(RewardState))]
    public void After_a_cut_the_same_window_is_back_and_no_scene_was_touched(Type window)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        if (window == typeof(SettingsState)) game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        if (window == typeof(RewardState)) Reward(game);
        game.Stage.RunFor(3);
        (Scene[] scenes, string[] texts) = ([.. game.Stage.Scenes.Loaded], game.Stage.Texts());

        game.Line.IsServerAway = true;
        game.Line.Cut();
        game.RunUntil<IConnectionPendingState>();
        game.Stage.Press(Key.Escape);
        game.Stage.Picture($"cut-{window.Name}");
        game.Line.IsServerAway = false;
        game.RunUntil(() => game.Window is not IConnectionPendingState);
        game.Settle();
        game.Stage.RunFor(1);

        Assert.IsType(window, game.Window);
        Assert.Equal(scenes, game.Stage.Scenes.Loaded);
        Assert.Equal(texts, game.Stage.Texts());
        if (window == typeof(RewardState)) game.Stage.Tap("general_take");
        else game.Stage.Press(Key.Escape);
        Assert.IsType<DowntownEntryState>(game.Window);
    }

    [Fact]
    public void A_reward_a_talk_and_the_promo_code_that_are_due_at_once_open_in_this_order()
    {
        using TestClient game = TestClient.Watch(seed => seed.OpenTown(), Road.WithStory("on town; talk yes; exit"));
        var tutorial = game.Get<ITutorialModel>();
        TutorialEnum hiring = new[] { TutorialEnum.tutorial_hire, TutorialEnum.tutorial_hire_2 }.Single(tutorial.TutorialAvailable);
        while (!game.Get<IPromocodeModel>().OpenRequire) tutorial.SetNextStage(hiring, 1);
        game.Settle();

        // Under the overlay nothing opens, so afterwards all three are waiting.
        game.Line.Cut();
        game.RunUntil<IConnectionPendingState>();
        Reward(game);
        game.RunUntil<RewardState>();
        game.Settle();
        game.Stage.RunFor(1);
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(1);
        Assert.IsType<RewardState>(game.Window);

        game.Stage.Tap("general_take");
        Assert.IsType<QuestDialogueState>(game.Window);
        var talk = game.Get<ViewModel.Quests.IDialogueViewModel>();
        talk.OnOptionSelected(talk.Options.Value!.Single().ID);
        game.RunUntil<PromocodeState>();
    }

    [Fact]
    public void Of_a_declined_and_an_accepted_paid_question_only_the_second_is_charged()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran());
        IDialogueWithPriceViewModel question = game.Get<IDialogueWithPriceViewModel>();
        game.Enter(DowntownState.OpenMissions);
        game.Get<IAvailableMissionsWindowViewModel>().ForceRefreshMissions();
        Assert.True(question.IsActive.Value);
        question.Decline();
        game.GoBack();

        game.Enter(DowntownState.OpenBar);
        game.Get<ITavernViewModel>().PurchaseTavernCapacity();
        var price = (ICurrencyPriceUnit)question.Price.Price.Value!.PriceUnits.Single();
        question.Accept();
        game.Settle();

        foreach (CurrencyEnum currency in (CurrencyEnum[])[CurrencyEnum.Soft, CurrencyEnum.Hard])
            Assert.Equal(currency == price.CurrencyType ? price.Amount : 0, 1_000_000 - game.OnServer.Currencies.Get(currency));
    }

    [Theory]
    [InlineData(CurrencyEnum.Soft, "")]
    [InlineData(CurrencyEnum.Hard, "market_tab")]
    public void Who_is_short_of_money_is_led_to_the_shop(CurrencyEnum currency, string tab)
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran().Set(currency, 0));
        Args? entry = null;
        game.Enter(DowntownState.OpenBar);
        game.Get<IMainStateMachine>().OnStateChanged += (_, _, args) => entry = args;
        game.Get<ITavernViewModel>().PurchaseTavernCapacity();
        game.Get<IMessageWithPriceInfo>().Price.Set(new Price([new CurrencyPriceUnit(currency, 50)]));

        game.Get<IDialogueWithPriceViewModel>().Accept();
        game.Accept();

        Assert.IsType<Model.Fsm.Shop.ShopState>(game.Place);
        Assert.Equal(tab, (entry as EntryArgs)?.Id);
    }

    private static void Reward(TestClient game)
    {
        game.Get<IRewardModel>().AddRewardToQueue(new(RewardSourceEnum.Quests) { Fame = 7 });
        game.Get<IAccessibilityStatesModel>().TryOpen();
    }
}
