namespace Cinderlot.Engine.Ui;

/// <summary>
/// Lets the player choose one of several texts from a list. While the list is open, the control looks selected.
/// </summary>
public class Dropdown : Button
{
    private const float TallestList = 560;

    private readonly List<Button> items = [];
    private int current;
    private int highlighted;

    public Signal<int> OnValueChanged { get; } = new();
    public TextLabel? Caption { get; set; }

    /// <summary>The object that is active while the list is open. It contains the blocker and the list.</summary>
    public SceneObject? Popup { get; set; }

    /// <summary>Covers the screen behind the open list. A click on it closes the list.</summary>
    public Button? Blocker { get; set; }

    public ScrollView? List { get; set; }

    /// <summary>The distance between the control and the list.</summary>
    public float ListGap { get; set; }

    /// <summary>An inactive row with a label in the list's content. It is copied for each option.</summary>
    public Button? ItemTemplate { get; set; }

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = [.. value];
            Close();
            SetSilently(current);
        }
    } = [];

    public int Value
    {
        get => current;
        set
        {
            int before = current;
            SetSilently(value);
            if (current != before) OnValueChanged.Invoke(current);
        }
    }

    public bool IsOpen => Popup is { Active: true };

    public void SetSilently(int index)
    {
        current = Math.Clamp(index, 0, Math.Max(0, Options.Count - 1));
        Caption?.Text = Options.ElementAtOrDefault(current);
    }

    public override void OnPointerClick(PointerEvent? pointer)
    {
        // While the list is open, the blocker covers this control. A click then comes from the list's scrollbar or edge, which are below this
        // control in the tree, and must not close the list.
        if (IsOpen && pointer is null) Choose(highlighted);
        else if (!IsOpen && IsInteractable) Open();
    }

    public void Close()
    {
        items.ForEach(item => item.Owner.DestroyNow());
        items.Clear();
        Popup?.SetActive(false);
        IsChosen = false;
    }

    protected override void OnCreated() => Blocker?.OnClick.Add(Close);

    protected override void OnFocusChanged(bool focused)
    {
        if (!focused) Close();
    }

    protected override bool OnKey(KeyStroke stroke)
    {
        // The arrow keys only highlight an option, because choosing each one on the way could discard values that depend on the choice.
        if (stroke.Key is Key.Up or Key.Down && IsOpen) Highlight(highlighted + (stroke.Key == Key.Up ? -1 : 1));
        else if (stroke.Key is Key.Up or Key.Down && IsInteractable) Open();
        else if (stroke.Key == Key.Escape && IsOpen) Close();
        else return base.OnKey(stroke);

        return true;
    }

    private void Choose(int index)
    {
        Close();
        Value = index;
    }

    private void Highlight(int index)
    {
        highlighted = Math.Clamp(index, 0, Math.Max(0, items.Count - 1));
        for (int i = 0; i < items.Count; i++) items[i].IsChosen = i == highlighted;
        List!.VerticalNormalizedPosition = 1 - highlighted / Math.Max(1f, items.Count - 1);
    }

    private void Open()
    {
        if (Popup is null || List?.Content is null || ItemTemplate is null) return;
        Select();
        Popup.SetActive(true);
        IsChosen = true;
        for (int i = 0; i < Options.Count; i++) items.Add(MakeItem(ItemTemplate, i));

        float rim = List.RectTransform.Rect.Height - List.Viewport.Rect.Height;
        float height = Math.Min(List.Content.Rect.Height + rim, TallestList);
        bool opensBelow = true;
        if (GetInParents<Canvas>()?.Root is { } screen)
        {
            // If there is too little space below the control, the list opens on the side with more space. If it does not fit there either,
            // it becomes lower and can be scrolled.
            Rect control = RectTransform.RectIn(screen.Transform);
            float below = control.Min.Y - ListGap - screen.RectTransform.Rect.Min.Y;
            float above = screen.RectTransform.Rect.Max.Y - control.Max.Y - ListGap;
            opensBelow = below >= Math.Min(height, above);
            height = Math.Min(height, opensBelow ? below : above);
        }

        List.RectTransform.SetSize(Axis.Vertical, height);
        List.RectTransform.AnchoredPosition = new(0, opensBelow ? -height / 2 - ListGap : RectTransform.Rect.Height + height / 2 + ListGap);
        Highlight(current);
    }

    private Button MakeItem(Button template, int index)
    {
        Button item = template.Copy(template.Transform.Parent);
        item.Owner.SetActive(true);
        item.GetInChildren<TextLabel>()?.Text = Options[index];
        item.OnClick.Add(() => Choose(index));
        return item;
    }
}
