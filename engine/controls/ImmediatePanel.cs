namespace Cinderlot.Engine.Ui;

/// <summary>The look of a widget of a developer's panel; copy it with <c>with</c>.</summary>
public sealed record PanelStyle
{
    public static readonly PanelStyle Default = new();

    public float FontSize { get; init; } = 26;
    public float Height { get; init; } = 44;
    public Color Normal { get; init; } = Color.White;
    public Color Hover { get; init; } = Color.White;
    public Color Active { get; init; } = Color.Grey;
}

/// <summary>A developer's panel that needs no layout: it says anew in every frame what it shows, from the top of its rect.</summary>
public abstract class ImmediatePanel : Behaviour
{
    private static readonly Color BoxColor = Color.Black.WithAlpha(0.7f);
    private static readonly Color FieldColor = Color.White.WithAlpha(0.15f);

    private readonly Stack<(Transform Group, int Used)> open = new();
    private readonly HashSet<Component> touched = [];

    /// <summary>Calls the widgets below in their order.</summary>
    protected abstract void OnPanel();

    protected override void OnFrame()
    {
        Owner.GetOrAdd<VerticalLayout>();
        open.Clear();
        open.Push((Transform, 0));
        OnPanel();
        while (open.Count > 0) EndVertical();
        touched.Clear();
    }

    protected void Label(string text, PanelStyle? style = null) => Dress(Next("label", AddLabel), text, style);

    /// <summary>True in the frame in which it was clicked.</summary>
    protected bool Button(string text, PanelStyle? style = null)
    {
        SceneObject widget = Next("button", made =>
        {
            AddGround(made, FieldColor);
            Button button = made.Add<Button>();
            button.OnClick.Add(() => touched.Add(button));
        });
        Dress(widget, text, style);
        return touched.Contains(widget.Get<Button>()!);
    }

    /// <summary>Gathers the widgets up to <see cref="EndVertical"/> on a dark ground.</summary>
    protected void BeginVertical() => open.Push((Next("group", group =>
    {
        group.Add<Image>().Color = BoxColor;
        VerticalLayout column = group.Add<VerticalLayout>();
        column.Padding = new(8);
        column.Spacing = 4;
    }).Transform, 0));

    protected void EndVertical()
    {
        (Transform group, int used) = open.Pop();
        while (group.Children.Count > used) group.Children[^1].Owner.DestroyNow();
    }

    private static void AddLabel(SceneObject widget)
    {
        TextLabel label = SceneObject.WithRect("text", widget.Transform).Add<TextLabel>();
        label.RectTransform.Stretch();
        label.RectTransform.SizeDelta = new(-16, 0);
    }

    private static void AddGround(SceneObject widget, Color color)
    {
        Image ground = widget.Add<Image>();
        ground.Color = color;
        ground.HitTarget = true;
        AddLabel(widget);
    }

    private static void Dress(SceneObject widget, string text, PanelStyle? style)
    {
        style ??= PanelStyle.Default;
        ControlState state = widget.Get<Selectable>()?.State ?? ControlState.Normal;
        TextLabel label = widget.Transform.Children[0].Get<TextLabel>()!;
        label.Text = text;
        label.FontSize = style.FontSize;
        label.Color = state.HasFlag(ControlState.Pressed) ? style.Active : state.HasFlag(ControlState.Hover) ? style.Hover : style.Normal;
        widget.GetOrAdd<LayoutElement>().PreferredHeight = style.Height;
    }

    /// <summary>The widget that stood at this place in the last frame, if it is of this kind; else a new one.</summary>
    private SceneObject Next(string kind, Action<SceneObject> make)
    {
        (Transform group, int used) = open.Pop();
        open.Push((group, used + 1));
        if (used < group.Children.Count && group.Children[used].Owner.Name == kind) return group.Children[used].Owner;

        SceneObject widget = SceneObject.WithRect(kind, group);
        widget.Transform.SiblingIndex = used;
        make(widget);
        return widget;
    }
}
