/*
 * Builds a card from a node's view-model and keeps it current through bindings. Initialize has to
 * run first: it sets the style, connects dragging and clicking, and creates a TransitionView for
 * each transition. New content or a change in the transitions leads to Arrange, which stacks the
 * rows and sets the height, while a new position leads to RedrawLines. The selection is not bound
 * here; the owner of the card calls ShowSelection, which passes it on to the rows.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows the card of a node: its type, its most important values, and a row for each transition.</summary>
public sealed class NodeView : BaseBindableBehaviour, IPointerEnterHandler, IPointerExitHandler
{
    private const float HeadHeight = 60;
    private const float LineHeight = 19;
    private const float RowHeight = 28;

    private TextLabel headerLabel = null!, kindLabel = null!, contentLabel = null!, versioningLabel = null!;
    private Image head = null!, edge = null!, tile = null!, icon = null!;
    private Image hover = null!, pin = null!;
    private AnimatedSelectionView selectionView = null!;
    private DragableView dragableView = null!;
    private ContextProviderView contextProviderView = null!;
    private TransitionView proto = null!;

    private INodeViewModel viewModel = null!;
    private IContextViewModel context = null!;
    private IReadOnlyDictionary<ITransitionViewModel, TransitionView> rows = null!;
    /// <summary>
    /// The number of text lines in the content, 0 if it is empty. ShowContent sets it before it
    /// calls Arrange, because RowsTop depends on it.
    /// </summary>
    private int lines;

    public INodeViewModel Node => viewModel;

    /// <summary>The height of a card without rows.</summary>
    private float RowsTop => HeadHeight + (lines > 0 ? lines * LineHeight + 14 : 0);

    public void Initialize(INodeViewModel viewModel, IContextViewModel context, RectTransform wires)
    {
        this.viewModel = viewModel;
        this.context = context;
        // This comes before the name is bound, because ShowName writes the colour of the header
        // into its text.
        ApplyStyle(viewModel.NodeType);
        dragableView.Initialize(viewModel);
        contextProviderView.Initialize(viewModel, context);

        Bind(viewModel.ShortName, ShowName);
        Bind(viewModel.ShortContent, ShowContent);
        Bind(viewModel.ReadOnly, _ => ShowVersion());
        Bind(viewModel.Legacy, _ => ShowVersion());
        Bind(viewModel.Position, _ => RedrawLines());
        rows = BindViews(viewModel.Transitions, transition =>
        {
            TransitionView row = proto.Clone();
            row.Initialize(transition, context, wires);
            // A row that is added later would otherwise not show the current selection until the
            // selection changes.
            row.ShowSelection(context.Current.Value);
            return row;
        });
        // Bound after rows is assigned, since Arrange does nothing while rows is null.
        BindToChangeCollection(viewModel.Transitions, _ => Arrange());
    }

    /// <summary>
    /// Selects the node as a click would. The null pointer counts as a click without a drag.
    /// SocketView calls this when the user drops a line on the card.
    /// </summary>
    public void Choose() => contextProviderView.OnPointerClick(null);

    public void ShowSelection(IContextProviderViewModel? chosen)
    {
        selectionView.SetEnabled(chosen == viewModel);
        if (chosen == viewModel) Transform.MoveLast();
        foreach (TransitionView row in rows.Values) row.ShowSelection(chosen);
    }

    /// <summary>
    /// Highlights the card under the mouse. If the user is drawing a transition, the highlight shows that the transition can end here.
    /// </summary>
    public void OnPointerEnter(PointerEvent? pointer)
    {
        bool isTarget = context.Current.Value is ITransitionViewModel { IsOpen.Value: true };
        hover.Sprite = Stage.Resources.GetSprite(isTarget ? "node/target" : "node/hover");
        hover.Enabled = true;
        pin.Enabled = isTarget;
    }

    public void OnPointerExit(PointerEvent? pointer)
    {
        hover.Enabled = false;
        pin.Enabled = false;
    }

    /// <summary>
    /// The family and icon fill in the sprite and colour names, so a battle gets
    /// "node/head_battles" and "flat/crossed-swords". Root and Exit have their own head and tile
    /// with dark text, but keep the edge of their family. NodeStyle.Of throws for a type that it
    /// does not list.
    /// </summary>
    private void ApplyStyle(NodeTypeEnum kind)
    {
        (string family, string iconName) = NodeStyle.Of(kind);
        bool isEnd = kind is NodeTypeEnum.Root or NodeTypeEnum.Exit;
        ResourceStore art = Stage.Resources;
        head.Sprite = art.GetSprite(isEnd ? "node/head_ends" : $"node/head_{family}");
        edge.Sprite = art.GetSprite($"node/edge_{family}");
        tile.Sprite = art.GetSprite(isEnd ? "node/tile_ends" : "node/tile");
        icon.Sprite = art.GetSprite($"flat/{iconName}");
        headerLabel.Color = art.Content.Styles.Color(isEnd ? "ink" : "white");
        kindLabel.Color = art.Content.Styles.Color(isEnd ? "ink 75%" : $"{family}Text");
        kindLabel.Text = kind.ToString();
    }

    /// <summary>Shows the name without the appended node type, which has its own label. The stage is paler than the name.</summary>
    private void ShowName(string shortName)
    {
        string kind = $" ({viewModel.NodeType})";
        string name = shortName.EndsWith(kind, StringComparison.Ordinal) ? shortName[..^kind.Length] : shortName;
        // For "[2] Ambush", end is 3, so "[2]" becomes paler. Without a bracket, IndexOf returns
        // -1 and end is 0, so the whole name keeps its colour.
        int end = name.IndexOf(']') + 1;
        headerLabel.Text = $"<color=#{headerLabel.Color.ToHex()}99>{name[..end]}</color>{TextLabel.AsTyped(name[end..])}";
    }

    private void ShowContent(string content)
    {
        string text = content.TrimEnd();
        // Line breaks at the end are already trimmed, so "a\nb\n" counts as 2 lines and the label
        // becomes 38 high.
        lines = text == "" ? 0 : text.Count(letter => letter == '\n') + 1;
        contentLabel.Text = text.Replace("not set", "<color=faint>not set</color>");
        contentLabel.RectTransform.SetSize(Axis.Vertical, lines * LineHeight);
        Arrange();
    }

    /// <summary>
    /// Either binding can trigger this, so it reads both values. Legacy takes precedence over read
    /// only, and the label's parent is hidden if neither applies.
    /// </summary>
    private void ShowVersion()
    {
        versioningLabel.Text = viewModel.Legacy.Value ? "Legacy" : viewModel.ReadOnly.Value ? "Read only" : "";
        versioningLabel.Transform.Parent!.Owner.SetActive(versioningLabel.Text != "");
        versioningLabel.Color = Stage.Resources.Content.Styles.Color(viewModel.Legacy.Value ? "warnText" : "bone");
    }

    /// <summary>
    /// With 2 lines of content and 3 rows, RowsTop is 60 + 38 + 14 = 112. The rows start at 116,
    /// 144 and 172, and the card is 112 + 84 + 8 = 204 high, which leaves 4 above and below the
    /// rows.
    /// </summary>
    private void Arrange()
    {
        if (rows is null) return;
        float top = RowsTop + 4;
        foreach (TransitionView row in rows.Values)
        {
            row.Place(top);
            top += RowHeight;
        }

        RectTransform.SetSize(Axis.Vertical, RowsTop + (rows.Count > 0 ? rows.Count * RowHeight + 8 : 0));
    }

    /// <summary>
    /// The lines lie on the canvas and not on the card, so they do not move along with it. Lines
    /// that end at this card are redrawn by the transitions that they belong to.
    /// </summary>
    private void RedrawLines()
    {
        if (rows is null) return;
        foreach (TransitionView row in rows.Values) row.DrawWire();
    }
}
