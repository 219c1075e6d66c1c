using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// The base of a lesson's view, which says what each stage points at. When, and where that is on the screen, is found here.
/// </summary>
/// <remarks>
/// A stage's areas appear once their targets lie still, and follow them from then on. A list scrolls to its target.
/// What is missing is awaited for two seconds; then the stage is passed, with a warning.
/// A press that goes on also presses the framed button below it. Where that must not be, the frame gets <c>Next</c> as its own action.
/// </remarks>
/// <example>
/// A lesson stands beside the view of its window, and the layout fills its fields:
/// <code>
/// &lt;FullScreen view="HubView" with="HubTutorialView"&gt;
///   &lt;Row field="HubTutorialView.categories"&gt;
/// </code>
/// Its injected method has a line for each stage:
/// <code>
/// base.Initialize(lesson);
/// Teach(lesson.Intro, 0.2f, Next);                                                    // all in shade; any tap goes on
/// Teach(lesson.Categories, 0.2f, Next, () => [Fader(categories), Highlighter(categories)]);
/// Teach(lesson.Armour, 1, () => [Fader(categories), Finger(armour, hub.OpenArmorTab + Next)]); // only this tap goes on
/// Teach(lesson.Heal, 1, () => view.Cards.FirstOrDefault() is { } card ? [Finger(card.HealButton, Next + card.Heal)] : null);
/// </code>
/// </example>
public abstract class TutorialProviderView : BaseBindableBehaviour
{
    private ITutorialProviderViewModel? lesson;
    private LessonStage? shown;

    protected virtual ITutorialProviderViewModel? TutorialViewModel => lesson;

    /// <summary>Whether the lesson's screen is open and on top.</summary>
    protected virtual bool IsScreenReady => TutorialViewModel?.IsInteractive.Value == true;

    /// <summary>Goes on to the next stage. Whatever else a tap does is added before or after it.</summary>
    protected Action Next => () => TutorialViewModel?.NextStage();

    /// <summary>To be called from the view's injected method.</summary>
    protected void Initialize(ITutorialProviderViewModel lesson) => this.lesson = lesson;

    /// <summary>Puts the whole screen in shade.</summary>
    protected static AreaView Empty() => new EmptyAreaView();

    /// <summary>Puts all around it in shade.</summary>
    protected static AreaView Fader(Component? target, Action? onClick = null) => CreateArea(target, AreaTypeEnum.Fader, onClick);

    /// <summary>Marks its corners.</summary>
    protected static AreaView Highlighter(Component? target, Action? onClick = null) =>
        CreateArea(target, AreaTypeEnum.Highlighter, onClick);

    /// <summary>Marks its corners, and points at it with a hand.</summary>
    protected static AreaView Finger(Component? target, Action onClick) =>
        CreateArea(target, AreaTypeEnum.FingerHighlighter, onClick);

    /// <summary>Takes its taps, and draws nothing.</summary>
    protected static AreaView Invisible(Component? target, Action onClick) => CreateArea(target, AreaTypeEnum.Invisible, onClick);

    /// <summary>Those of many areas that can be seen without scrolling.</summary>
    protected static IEnumerable<AreaView> InSight(IEnumerable<AreaView> areas) =>
        areas.Where(area => area.FindScreenCorners() is not null);

    /// <summary>Shows a stage while its flag is up.</summary>
    /// <param name="stage">The stage's flag.</param>
    /// <param name="messagePosition">How high the line stands, from 0 to 1.</param>
    /// <param name="onClick">What a tap beside the areas does. The overlay says "press anywhere", so the line need not.</param>
    /// <param name="areas">Names what to point at, or null while something is missing. Without it the whole screen lies in shade.</param>
    /// <param name="first">Makes the screen ready.</param>
    /// <param name="name">The stage in the log.</param>
    protected void Teach(
        StageFlag stage,
        float messagePosition,
        Action? onClick,
        Func<IEnumerable<AreaView>?>? areas = null,
        Action? first = null,
        [CallerArgumentExpression(nameof(stage))] string name = "")
    {
        var description = new LessonStage(name, messagePosition, onClick, areas ?? (() => [Empty()]), first);
        Bind(stage, isUp =>
        {
            if (isUp) Show(description);
            else if (shown == description) shown = null;
        });
    }

    /// <summary>Shows a stage in which only the areas answer a tap.</summary>
    /// <inheritdoc cref="Teach(StageFlag, float, Action, Func{IEnumerable{AreaView}?}?, Action?, string)"/>
    protected void Teach(
        StageFlag stage,
        float messagePosition,
        Func<IEnumerable<AreaView>?> areas,
        Action? first = null,
        [CallerArgumentExpression(nameof(stage))] string name = "") => Teach(stage, messagePosition, onClick: null, areas, first, name);

    /// <summary>Shows a stage of another screen's lesson, which has no flag here. Only the areas answer a tap.</summary>
    protected void Show(float messagePosition, Func<IEnumerable<AreaView>?> areas) =>
        Show(new LessonStage("a stage", messagePosition, onClick: null, areas, first: null));

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (shown is not { } stage || TutorialViewModel is not { } lesson) return;

        if (!IsScreenReady) stage.Leave();
        else if (!stage.Update(lesson)) Pass(stage, lesson);
    }

    private static AreaView CreateArea(Component? target, AreaTypeEnum type, Action? onClick) =>
        target is Renderer sprite ? new SpriteAreaView(sprite, type, onClick) : new RectAreaView(target?.RectTransform, type, onClick);

    private void Show(LessonStage stage)
    {
        stage.Leave();
        shown = stage;
    }

    private void Pass(LessonStage stage, ITutorialProviderViewModel lesson)
    {
        OwnLog.LogWarning($"Finds nothing to point at and passes {stage.Name}");
        shown = null;
        lesson.NextStage();
    }
}
