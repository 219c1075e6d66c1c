using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Context = Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>
/// Base class of the panels that edit a node. Derived classes connect the fields of their node type in <see cref="Show"/>.
/// </summary>
/// <typeparam name="T">The view-model of the node type. The panel is visible while a node of this type is selected.</typeparam>
public abstract class NodeView<T> : BaseBindableBehaviour where T : class, INodeViewModel
{
    private readonly BindingGroup shown = new();
    private readonly List<RowsView> filled = [];

    private Image head = null!, icon = null!;
    private TextLabel nodeLabel = null!;
    private FieldView stageInput = null!, nameInput = null!;

    [SetByCode]
    private IEditorViewModel editor = null!;

    protected IContextViewModel Context { get; private set; } = null!;

    [Inject]
    public void Initialize(Context.INodeViewModel<T> selection, IEditorViewModel editor)
    {
        Context = selection.Context;
        this.editor = editor;
        Bind(selection.CurrentContextT, Follow, cached: false);
    }

    /// <summary>Connects the fields of the node type. These bindings end when another element is selected.</summary>
    protected virtual void Show(T node)
    {
    }

    protected void Connect(FieldView field, IReadOnlyModelItem<string?> value, FieldRule rule, Action<string> store) =>
        Connect(field, value, item => item ?? "", rule, store);

    protected void Connect(FieldView field, IReadOnlyModelItem<int> value, FieldRule rule, Action<int> store) =>
        Connect(field, value, item => $"{item}", rule, text => store(FieldRule.ToNumber(text)!.Value));

    protected void Connect(Toggle toggle, IReadOnlyModelItem<bool> value, Action<bool> store)
    {
        toggle.AddSingleAction(store);
        shown.Follow(value, toggle.SetSilently);
    }

    protected void Connect<TValue>(Dropdown dropdown, IReadOnlyModelItem<TValue> value, Action<TValue> store) where TValue : struct, Enum
    {
        TValue[] values = Enum.GetValues<TValue>();
        dropdown.Options = Array.ConvertAll(values, each => each.ToString().ToLowerInvariant());
        dropdown.OnValueChanged.RemoveAll();
        dropdown.OnValueChanged.Add(index => store(values[index]));
        shown.Follow(value, now => dropdown.SetSilently(Array.IndexOf(values, now)));
    }

    /// <summary>Shows a row for each item.</summary>
    protected void Connect<TItem, TRow>(RowsView rows, IReadOnlyModelItemList<TItem> items, TRow template, Action<TRow, TItem> fill)
        where TItem : notnull where TRow : Component
    {
        rows.Show(items, template, fill);
        filled.Add(rows);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Release();
    }

    private void Connect<TValue>(
        FieldView field, IReadOnlyModelItem<TValue> value, Func<TValue, string> write, FieldRule rule, Action<string> store)
    {
        field.Edit(() => write(value.Value), text => rule.Apply(text, store, editor));
        shown.Follow(value, _ => field.ShowValue());
    }

    private void Release()
    {
        shown.Dispose();
        filled.ForEach(rows => rows.Clear());
        filled.Clear();
    }

    private void Follow(T? node)
    {
        Release();
        Get<Canvas>()!.Enabled = node is not null;
        if (node is null) return;

        (string family, string iconName) = NodeStyle.Of(node.NodeType);
        head.Color = Stage.Resources.Content.Styles.Color($"{family}Head");
        icon.Sprite = Stage.Resources.GetSprite($"flat/{iconName}");
        nodeLabel.Text = $"{node.NodeType} node id: #{node.ID}";

        Connect(stageInput, node.Stage, FieldRule.Number("Quest stage"), node.SetStage);
        Connect(nameInput, node.Name, FieldRule.NotEmpty("Node name"), node.SetName);

        // Players can be at a released node. Its stage must not change, because conditions of other quests can check it.
        shown.Follow(node.ReadOnly, isReleased => stageInput.Interactable = !isReleased);
        Show(node);
    }
}
