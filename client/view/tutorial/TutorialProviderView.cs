using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// The base class of all tutorials on the screen. Subclasses define at what each stage points. This class finds the targets and shows the
/// stages.
/// </summary>
/// <remarks>
/// The marks of a stage appear when its targets have stopped moving, and then follow them. A list scrolls to its target.
/// If a target is not found within two seconds, the stage is skipped, and the log contains a warning.
/// A click that continues the tutorial also clicks the highlighted button below it. To prevent this, give the highlighter the action
/// <c>Next</c>.
/// </remarks>
/// <example>
/// Add the tutorial to the object of its window's view, so that the layout fills its fields:
/// <code>
/// &lt;FullScreen view="HubView" with="HubTutorialView"&gt;
///   &lt;Row field="HubTutorialView.categories"&gt;
/// </code>
/// The injected method adds each stage:
/// <code>
/// base.Initialize(tutorial);
/// AddStage(tutorial.Intro, 0.2f, Next);                                                 // dark screen; any click continues
/// AddStage(tutorial.Categories, 0.2f, Next, () => [Fader(categories), Highlighter(categories)]);
/// AddStage(tutorial.Armour, 1, () => [Fader(categories), Finger(armour, OpenArmour + Next)]); // only this click continues
/// AddStage(tutorial.Heal, 1, () => view.Cards.FirstOrDefault() is { } card ? [Finger(card.HealButton, Next + card.Heal)] : null);
/// </code>
/// </example>
public abstract class TutorialProviderView : BaseBindableBehaviour
{
    private ITutorialProviderViewModel? tutorial;
    private TutorialStageView? shown;

    protected virtual ITutorialProviderViewModel? TutorialViewModel => tutorial;

    /// <summary>Whether the tutorial's screen is open and on top.</summary>
    protected virtual bool IsScreenReady => TutorialViewModel?.IsInteractive.Value == true;

    /// <summary>Continues with the next stage. Combine it with the other actions of a click, such as <c>Next + card.Heal</c>.</summary>
    protected Action Next => () => TutorialViewModel?.NextStage();

    /// <summary>
    /// Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method, unless they override
    /// <see cref="TutorialViewModel"/>.
    /// </summary>
    protected void Initialize(ITutorialProviderViewModel tutorial) => this.tutorial = tutorial;

    /// <summary>Darkens the whole screen.</summary>
    protected static AreaView Empty() => new EmptyAreaView();

    /// <summary>Darkens everything except the target.</summary>
    protected static AreaView Fader(Component? target, Action? onClick = null) => CreateArea(target, AreaTypeEnum.Fader, onClick);

    /// <summary>Marks the corners of the target.</summary>
    protected static AreaView Highlighter(Component? target, Action? onClick = null) =>
        CreateArea(target, AreaTypeEnum.Highlighter, onClick);

    /// <summary>Marks the corners of the target, and points at it with a hand.</summary>
    protected static AreaView Finger(Component? target, Action onClick) =>
        CreateArea(target, AreaTypeEnum.FingerHighlighter, onClick);

    /// <summary>Receives the clicks on the target, but draws nothing.</summary>
    protected static AreaView Invisible(Component? target, Action onClick) => CreateArea(target, AreaTypeEnum.Invisible, onClick);

    /// <summary>Returns the areas that are visible without scrolling.</summary>
    protected static IEnumerable<AreaView> GetVisible(IEnumerable<AreaView> areas) =>
        areas.Where(area => area.FindScreenCorners() is not null);

    /// <summary>Adds a stage, which is visible while its flag is set.</summary>
    /// <param name="stage">The flag of the stage.</param>
    /// <param name="messagePosition">The height of the text on the screen, from 0 at the bottom to 1 at the top.</param>
    /// <param name="onClick">
    /// Called after a click that no area handles. The overlay also shows "press anywhere", unless a visible area has a different action.
    /// </param>
    /// <param name="areas">
    /// Returns the areas to mark, or null while a target is missing. Without this argument, the whole screen is dark.
    /// </param>
    /// <param name="first">Prepares the screen when the stage starts.</param>
    /// <param name="name">The name of the stage in the log.</param>
    protected void AddStage(
        StageFlag stage,
        float messagePosition,
        Action? onClick,
        Func<IEnumerable<AreaView>?>? areas = null,
        Action? first = null,
        [CallerArgumentExpression(nameof(stage))] string name = "")
    {
        var description = new TutorialStageView(name, messagePosition, onClick, areas ?? (() => [Empty()]), first);
        Bind(stage, isUp =>
        {
            if (isUp) Show(description);
            else if (shown == description) shown = null;
        });
    }

    /// <summary>Adds a stage in which only the areas react to clicks.</summary>
    /// <inheritdoc cref="AddStage(StageFlag, float, Action, Func{IEnumerable{AreaView}?}?, Action?, string)"/>
    protected void AddStage(
        StageFlag stage,
        float messagePosition,
        Func<IEnumerable<AreaView>?> areas,
        Action? first = null,
        [CallerArgumentExpression(nameof(stage))] string name = "") => AddStage(stage, messagePosition, onClick: null, areas, first, name);

    /// <summary>
    /// Shows a stage that belongs to the tutorial of another screen, so that it has no flag here. Only the areas react to clicks.
    /// </summary>
    protected void Show(float messagePosition, Func<IEnumerable<AreaView>?> areas) =>
        Show(new TutorialStageView("a stage", messagePosition, onClick: null, areas, first: null));

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (shown is not { } stage || TutorialViewModel is not { } tutorial) return;

        if (!IsScreenReady) stage.Leave();
        else if (!stage.Update(tutorial)) Skip(stage, tutorial);
    }

    private static AreaView CreateArea(Component? target, AreaTypeEnum type, Action? onClick) =>
        target is Renderer sprite ? new SpriteAreaView(sprite, type, onClick) : new RectAreaView(target?.RectTransform, type, onClick);

    private void Show(TutorialStageView stage)
    {
        stage.Leave();
        shown = stage;
    }

    private void Skip(TutorialStageView stage, ITutorialProviderViewModel tutorial)
    {
        OwnLog.LogWarning($"Skipped {stage.Name}, because its target was not found");
        shown = null;
        tutorial.NextStage();
    }
}
