using System.Numerics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Tutorial;

/// <summary>Tests the functions that tutorials share, with a tutorial that has two stages in a simple window.</summary>
public sealed class StageTests : IDisposable
{
    private readonly TutorialModel tutorials = new(Substitute.For<IClient>());
    private readonly ManorTutorialViewModel provider;
    private readonly TestWindow test;
    private readonly SlowWindow window;
    private readonly TestTutorialView tutorial;
    private readonly List<string> touches = [];

    public StageTests()
    {
        var windows = Substitute.For<IReadOnlyNestedStateMachine>();
        provider = new(tutorials, windows);
        provider.Connect();
        test = new("TutorialOverlay", bind =>
        {
            bind.BindInstance<ITutorialOverlayViewModel>(new TutorialOverlayViewModel(tutorials, windows));
            bind.BindInstance<ITickable>(tutorials);
        });

        SceneObject owner = SceneObject.WithRect("window", Stage.Views<TutorialOverlayView>().Single().Transform.Parent);
        owner.Add<Canvas>();
        owner.Transform.RectTransform.SizeDelta = new(600, 1000);
        window = owner.Add<SlowWindow>();
        tutorial = owner.Add<TestTutorialView>();

        TutorialStage[] stages = [new(1, "", "tutorial_manor_s1", "", false), new(2, "", "tutorial_manor_s2", "", false)];
        tutorials.SetInfos([new(TutorialEnum.tutorial_manor, default, stages, currentStage: 1)], []);
        windows.OnStateChanged += Raise.Event<StateChangeDelegate>(null, typeof(ManorEntryState), null);
    }

    private Stage Stage => test.Stage;

    private OverlayAreaView[] Marks => [.. Stage.Views<OverlayAreaView>().Where(area => area.IsShown())];

    [Fact]
    public void Tutorial_highlights_appear_only_after_the_window_has_opened()
    {
        window.BeginOpening();
        tutorial.ShowStage(
            provider, new HoldRectAreaView(AddRow(0), AreaTypeEnum.Invisible, () => touches.Add("down"), () => touches.Add("up")));
        Stage.RunFor(3);
        Assert.Empty(Marks);

        window.FinishOpening();
        Stage.RunFor(1);
        Stage.Click(Assert.Single(Marks));
        Assert.Equal(["down", "up"], touches);

        window.Lock();
        Stage.RunFrames(2);
        Assert.Empty(Marks);
    }

    [Fact]
    public void A_tutorial_highlight_appears_when_its_target_no_longer_moves_and_then_follows_the_target()
    {
        RectTransform row = AddRow(0);
        tutorial.ShowStage(provider, new RectAreaView(row, AreaTypeEnum.Highlighter));

        for (int frame = 0; frame < 60; frame++)
        {
            row.AnchoredPosition += Vector2.UnitY;
            Stage.RunFrames();
            Assert.Empty(tutorials.Areas);
        }

        Stage.RunFor(1);
        row.AnchoredPosition += new Vector2(40, 70);
        Stage.RunFrames(2);
        Assert.Equal(row.ScreenPoint(), Assert.Single(Marks).ScreenPoint());
    }

    [Fact]
    public void If_the_target_of_a_tutorial_is_in_a_list_the_list_scrolls_to_the_target()
    {
        RectTransform sight = AddRow(0);
        RectTransform content = AddRow(0, sight);
        RectTransform target = AddRow(-250, content);
        sight.SizeDelta = new(400, 300);
        content.SizeDelta = new(400, 600);
        sight.Owner.Add<RectMask>();
        sight.Owner.Add<ScrollView>().Content = content;

        tutorial.ShowStage(provider, new RectAreaView(target, AreaTypeEnum.Highlighter), new RectAreaView(content, AreaTypeEnum.Fader));
        Stage.RunFor(1);

        Assert.Equal(["100 high at -100", "300 high at 0"], Marks.Select(Describe).Order());

        static string Describe(OverlayAreaView mark) =>
            $"{mark.RectTransform.Rect.Height:0} high at {100 * mark.RectTransform.WorldRect.Center.Y:0}";
    }

    [Fact]
    public void If_the_target_of_a_tutorial_stage_does_not_exist_the_stage_is_skipped_with_a_warning()
    {
        List<string> warnings = [];
        Stage.Logger.Received += (text, _, type) => { if (type == LogType.Warning) warnings.Add(text); };
        tutorial.ShowStage(provider, new RectAreaView(null, AreaTypeEnum.Highlighter));

        Stage.RunFor(1.8);
        Assert.True(provider.Intro);
        Stage.RunFor(0.5);

        Assert.True(provider.Idea);
        Assert.Contains("provider.Intro", Assert.Single(warnings));
    }

    [Theory]
    [InlineData(true, AreaTypeEnum.Highlighter)]
    [InlineData(false, AreaTypeEnum.Fader)] // the message explains a list and asks for a click anywhere
    [InlineData(true, null, AreaTypeEnum.FingerHighlighter)] // without a fader, the player can also click beside the highlighted area
    [InlineData(false, null, AreaTypeEnum.Fader, AreaTypeEnum.FingerHighlighter)]
    public void A_click_that_closes_a_tutorial_message_also_presses_the_highlighted_button(
        bool isClicked, AreaTypeEnum? markOfButton, params AreaTypeEnum[] marksElsewhere)
    {
        RectTransform button = AddRow(0);
        button.Owner.Add<HitArea>();
        button.Owner.Add<Button>().OnClick.Add(() => touches.Add("button"));
        RectTransform elsewhere = AddRow(-150);
        tutorial.ShowMessageStage(provider,
        [
            .. marksElsewhere.Select(type => new RectAreaView(elsewhere, type, () => touches.Add("elsewhere"))),
            .. markOfButton is { } mark ? [new RectAreaView(button, mark)] : Array.Empty<AreaView>(),
        ]);
        Stage.RunFor(1);

        Stage.Click(button);

        Assert.True(provider.Idea);
        Assert.Equal(isClicked ? ["button"] : [], touches);
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(typeof(Scrollbar), true)]
    [InlineData(typeof(Button), false)]
    public void A_click_slightly_beside_the_target_of_a_tutorial_counts_unless_it_hits_another_button(Type? control, bool counts)
    {
        RectTransform neighbour = AddRow(-110);
        if (control is not null)
        {
            neighbour.Owner.Add<HitArea>();
            neighbour.Owner.Add(control);
        }

        tutorial.ShowStage(provider, new RectAreaView(AddRow(0), AreaTypeEnum.FingerHighlighter, () => touches.Add("target")));
        Stage.RunFor(1);

        Stage.Click(neighbour.ScreenPoint(y: 0.9f));

        Assert.Equal(counts ? ["target"] : [], touches);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_tooltip_of_a_button_that_a_tutorial_highlights_is_shown_unless_a_window_covers_the_button(bool isCovered)
    {
        RectTransform button = AddRow(0);
        button.Owner.Add<HitArea>();
        Tooltip name = button.Owner.Add<Tooltip>();
        name.Text = "Scissors";
        name.Plate = Stage.Resources.Load<RectTransform>("kit/TooltipPlate");
        if (isCovered) AddRow(0).Owner.Add<HitArea>();
        tutorial.ShowMessageStage(provider, [new RectAreaView(button, AreaTypeEnum.Highlighter, () => touches.Add("mark"))]);
        Stage.RunFor(1);

        Stage.Input.MovePointer(button.ScreenPoint());
        Stage.RunFor(1);

        Assert.Equal(!isCovered, Stage.Texts().Contains(name.Text));
    }

    public void Dispose() => test.Dispose();

    private RectTransform AddRow(float y, Transform? parent = null)
    {
        RectTransform row = SceneObject.WithRect("row", parent ?? window.Transform).Transform.RectTransform;
        row.SizeDelta = new(400, 100);
        row.AnchoredPosition = new(0, y);
        return row;
    }

    private sealed class SlowWindow : Behaviour, IDefaultAnimatedView
    {
        public event Action? OnWindowOpenStartAction;

        public event Action? OnWindowOpenCompleteAction;

        public event Action<bool>? SetInteractiveAction;

        public void BeginOpening() => OnWindowOpenStartAction?.Invoke();

        public void FinishOpening() => OnWindowOpenCompleteAction?.Invoke();

        public void Lock() => SetInteractiveAction?.Invoke(false);
    }

    private sealed class TestTutorialView : CanvasTutorialProviderView
    {
        public void ShowStage(ManorTutorialViewModel provider, params AreaView[] areas)
        {
            Initialize(provider);
            AddStage(provider.Intro, 0.2f, () => areas);
        }

        public void ShowMessageStage(ManorTutorialViewModel provider, AreaView[] areas)
        {
            Initialize(provider);
            AddStage(provider.Intro, 0.2f, Next, () => areas);
        }
    }
}
