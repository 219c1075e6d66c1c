using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Cinderlot.Client.View.Tests.Tutorial;

public sealed class TutorialTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(seed => seed.OpenTown());

    private Stage Stage => game.Stage;

    private ManorTutorialViewModel Manor => game.Get<ManorTutorialViewModel>();

    [Fact]
    public void A_tutorial_continues_only_after_a_click_on_the_highlighted_target()
    {
        EnterManor();
        Stage.RunFor(3); // waits for the tutorial's own highlights, which would otherwise replace those of this test
        Assert.True(Manor.Intro.Value);
        RectTransform spot = SceneObject.WithRect("spot", Stage.Views<TutorialOverlayView>().Single().Transform).Transform.RectTransform;
        spot.SizeDelta = new(400, 300);
        spot.AnchoredPosition = new(-200, 300);
        AreaView[] areas =
            [new RectAreaView(spot, AreaTypeEnum.Fader), new RectAreaView(spot, AreaTypeEnum.FingerHighlighter, Manor.NextStage)];

        Manor.SendInfo(new OverlayInfo(() => { }, areas.Select(area => area.GetArea()!), messagePosition: 0.1f));
        Stage.RunFor(3);
        Stage.Picture("tutorial");
        Stage.Click(spot.ScreenPoint(x: 1.2f));
        Assert.True(Manor.Intro.Value);
        Stage.Click(spot);
        Assert.True(Manor.Idea.Value);

        game.Get<IRewardModel>().AddRewardToQueue(new(RewardSourceEnum.Quests) { Fame = 1 });
        game.Get<IAccessibilityStatesModel>().TryOpen();
        Stage.RunFor(1);
        Assert.False(Manor.Idea.Value);
        Assert.DoesNotContain(Stage.Views<OverlayAreaView>(), area => area.IsShown());
        Stage.Tap("general_take");
        Assert.True(Manor.Idea.Value);

        while (Manor.Workers.Value is false) Manor.NextStage();
        Manor.NextStage();
        game.Settle();
        game.LogIn();
        EnterManor();
        Assert.Null(game.Get<ITutorialOverlayModel>().MessageKey.Value);
    }

    [Fact]
    public void The_window_below_a_tutorial_accepts_input_again_after_the_player_has_taken_the_gift_of_the_tutorial()
    {
        EnterManor();
        IManorViewModel window = game.Get<IManorViewModel>();
        Manor.NextStage(2);

        Manor.NextStage();
        window.DisableInteractive();
        game.Settle();
        Stage.RunFor(1);
        Stage.Picture("tutorial-gift");
        Stage.Tap("general_take");

        Assert.True(window.IsInteractive.Value);
    }

    public void Dispose() => game.Dispose();

    private void EnterManor()
    {
        game.Get<IReadOnlyList<ITutorialProviderViewModel>>();
        game.Get<IMainStateMachine>().Event(DowntownState.OpenManor);
        game.RunUntil<IManorEntryState>();
        game.Settle();
    }
}
