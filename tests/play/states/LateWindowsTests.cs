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
/// Tests windows whose views are created late. To show a place sooner, the game creates most of its windows only afterwards. If a window is
/// already open at that time, its view-model has missed the change of state.
/// </summary>
public sealed class LateWindowsTests
{
    [Fact]
    public void A_dialogue_that_was_interrupted_by_a_restart_can_be_continued()
    {
        using TestClient game = TestClient.Watch(world: MapActions.WithStory("on town; talk yes; exit"));

        StartWithLateWindows(game);
        game.Stage.Click(game.Stage.Views<OptionView>().Single(option => option.IsShown()));
        game.Settle();

        Assert.IsType<DowntownEntryState>(game.Window);
    }

    [Theory]
    [InlineData(typeof(QuestDialogueState))]
    [InlineData(typeof(AddedStatsState))]
    [InlineData(typeof(ExpeditionReturnState))]
    [InlineData(typeof(RateUsState))]
    [InlineData(typeof(StarterPack2State))]
    public void A_window_that_is_open_before_its_view_is_created_accepts_input(Type window)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Send("Rust", 1, CarState.WaitForUnload));

        StartWithLateWindows(game, () =>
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
        Assert.All(shown, each => Assert.True(((IInteractableViewModel)each).TakesInput(), $"{each} accepts no input"));

        Open(game, window == typeof(RateUsState) ? typeof(AddedStatsState) : typeof(RateUsState));
        Assert.All(shown, each => Assert.False(each.IsActive.Value, $"{each} stays open under the next window"));
    }

    private static void Open(TestClient game, Type window) =>
        ((StateMachine)game.Get<INestedStateMachine>()).Jump(window, new BackStateLayerArgs(typeof(DowntownEntryState), layer: 1));

    /// <param name="game">The game to restart.</param>
    /// <param name="arrive">Runs after the login and before the windows are created, for example to open a window.</param>
    private static void StartWithLateWindows(TestClient game, Action? arrive = null)
    {
        game.IsWatched = true;
        game.LogIn();
        arrive?.Invoke();
        game.Stage.Press(Key.F12); // any key creates the windows
        game.Stage.RunFor(1);
    }
}
