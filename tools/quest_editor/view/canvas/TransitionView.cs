/*
 * Keeps a row, its socket and its line in step with the transition, its target and the selection.
 * The target arrives in two stages: Follow watches the item that holds the target's view-model,
 * and SetTarget stores this view-model and watches its position. DrawWire then computes both ends
 * of the line. ShowSelection sets the highlights, but also finishes or cancels a line that is
 * being drawn, so it can change the view-model. The line lies on the shared canvas, so the row has
 * to destroy it itself.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Shows a transition on the card of its node: its condition, the socket from which the user draws it, and its line on the canvas.
/// </summary>
public sealed class TransitionView : BaseBindableBehaviour
{
    /// <summary>The distance from the top of a card to the point where lines end.</summary>
    private const float LineEndOffset = 30;

    private TextLabel nameLabel = null!;
    private Image plate = null!, socket = null!;
    private SceneObject hole = null!;
    private ContextProviderView contextProviderView = null!;
    private ButtonView openButton = null!;

    /// <summary>The hidden template of the line. Its copy is drawn on the canvas.</summary>
    private Wire line = null!;

    private ITransitionViewModel viewModel = null!;
    private IContextViewModel context = null!;

    [SetByCode]
    private RectTransform sheet = null!;

    [SetByCode]
    private Wire wire = null!;

    private INodeViewModel? target;
    private readonly BindingGroup targetSlot = new();
    private readonly BindingGroup targetPlace = new();
    private string family = "";
    /// <summary>
    /// The distance from the top of the card to the centre of the row, where the line starts. Place
    /// sets it.
    /// </summary>
    private float middle;

    public ITransitionViewModel Transition => viewModel;

    /// <summary>The button that starts to draw a line.</summary>
    public ButtonView Socket => openButton;

    public void Initialize(ITransitionViewModel viewModel, IContextViewModel context, RectTransform wires)
    {
        this.viewModel = viewModel;
        this.context = context;
        sheet = wires;
        family = NodeStyle.Of(viewModel.Node.NodeType).Family;
        // The line has to exist before the bindings below, because their callbacks draw and
        // highlight it.
        wire = line.CloneChild(wires);
        wire.OwnColor = Stage.Resources.Content.Styles.Color($"{family}Wire");

        contextProviderView.Initialize(viewModel, context);
        openButton.OnClick.Add(Open);
        Bind(viewModel.ShortName, name =>
        {
            nameLabel.Text = name;
            nameLabel.Color = Stage.Resources.Content.Styles.Color(viewModel.Conditions.Count == 0 ? "quiet" : "bone");
        });
        // Passing the same target again updates both the visibility and the emphasis of the line.
        Bind(viewModel.IsOpen, _ => SetTarget(target));
        Bind(viewModel.TargetNode, node => Follow(node is null ? null : viewModel.ProvideNodeViewModel(node.LocalID)));
    }

    /// <summary>Moves the row to this distance from the top of the card.</summary>
    public void Place(float top)
    {
        // A row of height 28 at 116 has its middle at 130. The position is negative because y
        // points upwards.
        middle = top + RectTransform.Rect.Height / 2;
        RectTransform.AnchoredPosition = new(RectTransform.AnchoredPosition.X, -middle);
        DrawWire();
    }

    public void ShowSelection(IContextProviderViewModel? chosen)
    {
        // While the user draws a line, the next selected node is its target. If he selects anything else, the line disappears.
        if (viewModel.IsOpen.Value && chosen != viewModel)
        {
            if (chosen is INodeViewModel node) viewModel.Close(node);
            else viewModel.Close();
        }

        // A selected option highlights the row too, if it uses this transition. Selecting the node
        // lights the socket and the line, but not the plate.
        bool isChosen = chosen == viewModel || chosen is IOptionViewModel option && IsTransitionOf(option);
        bool isLit = isChosen || chosen == viewModel.Node;
        plate.Sprite = Stage.Resources.GetSprite(isChosen ? "node/transition_chosen" : "node/transition");
        socket.Sprite = Stage.Resources.GetSprite($"node/socket_{(isLit ? "chosen" : family)}");
        // The first match wins. For a line from A to B, selecting A gives Outgoing, B Incoming,
        // another node Faint, and the canvas Normal. Without the null check, a missing selection
        // would equal a missing target and count as Incoming.
        wire.Emphasis = viewModel.IsOpen.Value ? LineEmphasis.Drawn
            : isLit ? LineEmphasis.Outgoing
            : chosen is not null && chosen == target ? LineEmphasis.Incoming
            : chosen is INodeViewModel or ITransitionViewModel or IOptionViewModel ? LineEmphasis.Faint
            : LineEmphasis.Normal;
    }

    public void DrawWire()
    {
        hole.SetActive(target is null);
        wire.Enabled = target is not null || viewModel.IsOpen.Value;
        if (!wire.Enabled) return;

        // The position of a node is the top left corner of its card. For a node at (100, 200), a
        // row width of 240 and a middle of 130, the line starts at (340, 70).
        Vector2 start = viewModel.Node.Position.Value + new Vector2(RectTransform.Rect.Width, -middle);
        // The line ends at the left edge of the target, halfway down its head. Without a target it
        // ends at the mouse or, if there is no mouse position, where it starts.
        Vector2 end = target is not null ? target.Position.Value - new Vector2(0, LineEndOffset) : MouseOnCanvas() ?? start;
        wire.Span(start, end);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Mouse movement triggers no binding, so an open line is redrawn in each frame.
        if (viewModel.IsOpen.Value) DrawWire();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        targetSlot.Dispose();
        targetPlace.Dispose();
        // The canvas may have been destroyed before the row, and the line with it.
        if (wire.Exists()) wire.Owner.Destroy();
    }

    /// <summary>
    /// A matching ID is not enough: the option must also belong to the dialogue of this node.
    /// </summary>
    private bool IsTransitionOf(IOptionViewModel option) =>
        option.TransitionID == viewModel.Id && viewModel.Node is IMenuNodeViewModel dialogue && dialogue.Options.Contains(option);

    private void Open()
    {
        if (!viewModel.IsInteractive.Value) return;
        // Select the transition before opening it. In the reverse order, ShowSelection would find
        // an open transition that is not selected and close it at once.
        context.Push(viewModel);
        viewModel.Open();
    }

    private void Follow(IReadOnlyModelItem<INodeViewModel?>? slot)
    {
        // Stop watching the previous item first, or it could still replace the new target.
        targetSlot.Dispose();
        if (slot is null) SetTarget(null);
        else targetSlot.Follow(slot, SetTarget);
    }

    private void SetTarget(INodeViewModel? node)
    {
        target = node;
        targetPlace.Dispose();
        if (node is null) DrawWire();
        else targetPlace.Follow(node.Position, _ => DrawWire());
        // The emphasis depends on the target, so a new target can change it even if the selection
        // stays the same.
        ShowSelection(context.Current.Value);
    }

    /// <summary>
    /// Converts the mouse position to the units of the canvas, which node positions also use, so
    /// the line meets the mouse at any zoom.
    /// </summary>
    private Vector2? MouseOnCanvas() => Stage.Input.MousePosition is { } mouse
        ? sheet.PointToLocal(sheet.GetInParents<Canvas>()!.Camera.ScreenToWorld(mouse)).XY()
        : null;
}
