using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.RateUs;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Common.View.Bindings;
using Brassfold.Common.ViewModel;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Before a player's eyes most windows are made when the place stands already. One that waits for him there is current by then, and its
/// view-model has missed the change.
/// </summary>
public sealed class LateWindowsTests
{
    [Fact]
    public void A_talk_that_was_left_takes_an_answer_after_the_restart()
    {
        using TestClient game = TestClient.Watch(world: Road.WithStory("on town; talk yes; exit"));

        StartBeforeHisEyes(game);
        game.Stage.Click(game.Stage.Views<OptionView>().Single(answer => answer.IsShown()));
        game.Settle();

        Assert.IsType<DowntownEntryState>(game.Window);
    }

    [Theory]
    [InlineData(typeof(QuestDialogueState))]
    [InlineData(typeof(AddedStatsState))]
    [InlineData(typeof(ExpeditionReturnState))]
    [InlineData(typeof(RateUsState))]
    [InlineData(typeof(StarterPack2State))]
    public void A_window_that_waits_in_town_before_it_is_made_takes_presses(Type window)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Send("Rust", 1, CarState.WaitForUnload));

        StartBeforeHisEyes(game, () =>
        {
            game.Get<IGarageModel>().ReturnPopupCarIndex = 1;
            Open(game, window);
        });

        Assert.IsType(window, game.Window);
        IViewModel[] shown =
        [
            .. game.Stage.ViewsFor((IState)game.Window!, (IState)game.Place!)
                .OfType<ActivableView>().Select(view => view.FollowedViewModel!),
        ];
        Assert.NotEmpty(shown);
        Assert.All(shown, each => Assert.True(((IInteractableViewModel)each).TakesInput(), $"{each} takes no press"));

        Open(game, window == typeof(RateUsState) ? typeof(AddedStatsState) : typeof(RateUsState));
        Assert.All(shown, each => Assert.False(each.IsActive.Value, $"{each} stays open under its successor"));
    }

    private static void Open(TestClient game, Type window) =>
        ((StateMachine)game.Get<INestedStateMachine>()).Jump(window, new BackStateLayerArgs(typeof(DowntownEntryState), layer: 1));

    /// <param name="game">Which is started again.</param>
    /// <param name="arrive">What happens before the windows are made.</param>
    private static void StartBeforeHisEyes(TestClient game, Action? arrive = null)
    {
        game.IsWatched = true;
        game.LogIn();
        arrive?.Invoke();
        game.Stage.Press(Key.F12); // any key has them made
        game.Stage.RunFor(1);
    }
}
