using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Shows a button for each command of the selected element. Hidden menus create no buttons, because the editor contains many menus and the
/// canvas alone has 23 commands.
/// </summary>
public sealed class ContextMenuView : BaseBindableBehaviour
{
    private const string CreateNode = "Create node/";

    private readonly List<ButtonView> buttons = [];
    private readonly BindingGroup released = new();

    /// <summary>The template for commands that create a node.</summary>
    private KindView kindTemplate = null!;

    private ButtonView commandTemplate = null!;

    /// <summary>The container of the commands. It is hidden if there are none.</summary>
    private SceneObject holder = null!;

    public event Action? OnClicked;

    [Inject]
    public void Initialize(IContextViewModel context) => Bind(context.Current, Show);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        released.Dispose();
    }

    private void Show(IContextProviderViewModel? chosen)
    {
        released.Dispose();
        if (chosen is INodeViewModel node) released.Follow(node.ReadOnly, _ => Offer(node)); // a released node has an additional command
        else Offer(chosen);
    }

    private void Offer(IContextProviderViewModel? chosen)
    {
        buttons.DestroyAll();
        foreach ((string label, Action action) in chosen?.GetOptions() ?? new Dictionary<string, Action>())
        {
            bool createsNode = label.StartsWith(CreateNode, StringComparison.Ordinal);
            ButtonView button = createsNode ? CreateNodeButton(label) : CreateCommandButton(label);
            button.OnClick.Add(action);
            button.OnClick.Add(() => OnClicked?.Invoke());
            buttons.Add(button);
        }

        holder.SetActive(buttons.Count > 0);
    }

    private KindView CreateNodeButton(string label)
    {
        KindView button = kindTemplate.Clone();
        button.Show(Enum.Parse<NodeTypeEnum>(label[CreateNode.Length..]));
        button.Get<Tooltip>()?.Text = label;
        return button;
    }

    private ButtonView CreateCommandButton(string label)
    {
        ButtonView button = commandTemplate.Clone();
        (string sprite, string color) = label.StartsWith("Delete", StringComparison.Ordinal) ? ("flat/trash-can", "badText")
            : label.StartsWith("Set", StringComparison.Ordinal) ? ("flat/stopwatch", "warnText")
            : ("tool/add", "goodText");
        Image icon = button.GetAllInChildren<Image>().Single(image => image.Owner.Name == "icon");
        icon.Sprite = Stage.Resources.GetSprite(sprite);
        icon.Color = Stage.Resources.Content.Styles.Color(color);
        button.Text?.Text = label;
        return button;
    }
}
