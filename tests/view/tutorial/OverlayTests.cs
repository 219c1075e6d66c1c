using System.Numerics;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Tutorial;

public sealed class OverlayTests : IDisposable
{
    private const TutorialEnum TestedTutorial = TutorialEnum.tutorial_manor;

    private readonly TutorialModel tutorials = new(Substitute.For<IClient>());
    private readonly IReadOnlyNestedStateMachine windows = Substitute.For<IReadOnlyNestedStateMachine>();
    private readonly ManorTutorialViewModel provider;
    private readonly TestWindow test;

    public OverlayTests()
    {
        provider = new(tutorials, windows);
        provider.Connect();
        test = new("TutorialOverlay", bind =>
        {
            bind.BindInstance<ITutorialOverlayViewModel>(new TutorialOverlayViewModel(tutorials, windows));
            bind.BindInstance<ITickable>(tutorials);
        });
        tutorials.SetInfos([new(TestedTutorial, default, Lines, currentStage: 1)], []);
        windows.OnStateChanged += Raise.Event<StateChangeDelegate>(null, typeof(ManorEntryState), null);
        Stage.RunFor(1);
    }

    /// <summary>The messages of all tutorials. The tests show them as the stages of a single tutorial.</summary>
    private static TutorialStage[] Lines { get; } =
    [
        .. TestWorld.WithoutStory.Get<TutorialStagesStuff>()
            .Select((row, place) => new TutorialStage(place + 1, row.Id, row.MessageKey, row.IconId, SaveRequired: false)),
    ];

    private Stage Stage => test.Stage;

    private TextLabel Message => Assert.Single(Stage.Labels());

    private RectTransform Screen => Stage.Views<TutorialOverlayView>().Single().RectTransform;

    private IEnumerable<OverlayAreaView> Areas => Stage.Views<OverlayAreaView>().Where(area => area.IsShown());

    [Theory]
    [Trait("Category", "Content")]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Every_tutorial_message_fits_next_to_the_character_who_says_it(string language)
    {
        test.SetLanguage(language);

        List<string> tooLong = [];
        foreach (TutorialStage line in Lines)
        {
            Stage.RunFor(1);
            Assert.Equal(test.Get<ILocalization>().GetText(line.MessageKey), Message.Text);
            if (Message.IsCut) tooLong.Add($"LocalizationTutorial.csv: the {language} text of {line.MessageKey} is too long");
            provider.NextStage();
        }

        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    [Fact]
    public void A_click_that_comes_too_early_does_not_skip_a_tutorial_message()
    {
        float finalPosition = Message.ScreenPoint().X;

        for (int frames = 0; frames < 26; frames++)
        {
            provider.NextStage();
            provider.SendInfo(new OverlayInfo(() => Assert.Fail("The player could not have read the message yet"), [], 0.5f));
            Stage.RunFrames(frames);
            Stage.Click(Screen);
            Stage.RunFor(1);

            Assert.Equal(test.Get<ILocalization>().GetText(tutorials.MessageKey.Value!), Message.Text);
            Assert.Equal(finalPosition, Message.ScreenPoint().X, tolerance: 0.5f);
        }
    }

    [Fact]
    public void A_tutorial_message_does_not_move_vertically_after_it_has_appeared()
    {
        provider.SendInfo(new OverlayInfo(null, [], 0));
        Stage.RunFor(1);
        provider.NextStage();
        string line = test.Get<ILocalization>().GetText(tutorials.MessageKey.Value!);

        HashSet<float> heights = [];
        for (int frame = 0; frame < 60; frame++)
        {
            if (frame == 15) provider.SendInfo(new OverlayInfo(null, [], 1));
            Stage.RunFrames();
            if (Message.Text == line && Message.ScreenPoint(x: 0).X < Stage.Display.Width)
                heights.Add(MathF.Round(Message.ScreenPoint().Y));
        }

        Assert.Single(heights);
    }

    [Theory]
    [InlineData(TutorialFtue.old_ftue, true)]
    [InlineData(TutorialFtue.new_ftue_without_shading, false)]
    public void The_tutorial_variant_without_a_dark_overlay_marks_its_targets_with_blue_arrows_at_the_screen_border(
        TutorialFtue variant, bool isShaded)
    {
        tutorials.SetFtueTutorial(variant);
        AreaView[] areas = [new EmptyAreaView(), new AreaWithBorderArrowsView(Screen)];

        provider.SendInfo(new OverlayInfo(null, areas.Select(area => area.GetArea()!), 0.8f));
        Stage.RunFor(1);
        Stage.Picture($"tutorial-arrows-{variant}");

        Assert.Equal(isShaded, PartsOf<TutorialShade>(AreaTypeEnum.Fader).Count > 0);
        Assert.Equal(isShaded ? 0 : 4, PartsOf<Image>(AreaTypeEnum.BorderArrows).Count(arrow => arrow.Color.B > arrow.Color.R));

        IReadOnlyList<T> PartsOf<T>(AreaTypeEnum type) where T : class =>
            Areas.Single(area => area.Type == type).GetAllInChildren<T>();
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 0)]
    [InlineData(0.5, 0.5)]
    [InlineData(1, 1)]
    public void Tutorial_highlights_stay_within_the_screen_and_the_hand_icon_does_not_cover_the_text_of_a_button(float right, float up)
    {
        Vector2 size = new(260, 90);
        Vector2 position = (Stage.Display.SafeArea.Size - size) * new Vector2(right, up);
        var button = new Rect(position, size);
        Vector2[] corners = [button.Min, new(button.X, button.Max.Y), button.Max, new(button.Max.X, button.Y)];

        provider.SendInfo(new OverlayInfo(null, [new OverlayArea(() => { }, corners, AreaTypeEnum.FingerHighlighter)], 0.5f));
        Stage.RunFor(3);
        Stage.Picture($"tutorial-hand-{right}-{up}");

        OverlayAreaView shown = Areas.Single();
        Image[] marks = [.. shown.GetAllInChildren<Image>()];
        Assert.Equal(2, marks.Length);
        Rect frame = marks[0].RectTransform.WorldRect;
        Rect hand = marks[1].RectTransform.WorldRect;
        Rect screen = Screen.WorldRect;
        Rect roomForItsLines = screen.Grown(screen.Size * -0.01f);
        Assert.Equal(frame, frame.Intersection(roomForItsLines));
        Assert.Equal(hand, hand.Intersection(screen));
        Assert.False(hand.Contains(shown.RectTransform.WorldRect.Center));
    }

    public void Dispose() => test.Dispose();
}
