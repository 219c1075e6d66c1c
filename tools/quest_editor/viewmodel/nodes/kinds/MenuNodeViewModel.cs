/*
 * Edits a dialogue node: the NPC's key, ID and icon flag, and the list of options the player can
 * choose from. Edits go through the inherited Change to the model node, and the mirrored list then
 * follows the model's options. The name Options has two meanings here, the dialogue options of
 * this class and the command list of the base class.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IMenuNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> NpcKey { get; }
    IReadOnlyModelItem<string?> NpcId { get; }
    IReadOnlyModelItem<bool> HasNpcIcon { get; }
    IReadOnlyModelItemList<IOptionViewModel> Options { get; }

    void SetNpcKey(string key);
    void SetNpcId(string id);
    void SetNpcIcon(bool hasIcon);
    void AddOption();
    void DeleteOption(ushort optionID);
}

/// <summary>Represents a dialogue. Each option has a transition, which is created and deleted with it.</summary>
public sealed class MenuNodeViewModel : NodeViewModel, IMenuNodeViewModel
{
    private readonly Editing.IMenuNode node;
    private readonly MirroredList<IOption, IOptionViewModel> options;

    public MenuNodeViewModel(Editing.IMenuNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        options = Own(new MirroredList<IOption, IOptionViewModel>(node.Options, option => new OptionViewModel(option, this)));
        // The prefix base is needed, because Options alone would mean the dialogue options. This
        // adds a command to the node's own list.
        base.Options.Add("Add option", AddOption);
        ShowOnCard(
            () => [Line("id", NpcId.Value), Line("key", NpcKey.Value), Line("icon", HasNpcIcon.Value ? "true" : "false")],
            NpcId, NpcKey, HasNpcIcon);
    }

    public IReadOnlyModelItem<string?> NpcKey => node.NpcKey;
    public IReadOnlyModelItem<string?> NpcId => node.NpcId;
    public IReadOnlyModelItem<bool> HasNpcIcon => node.HasNpcIcon;
    /// <summary>
    /// Hides the inherited command list. Code that holds the node as a NodeViewModel still gets the
    /// commands, and code that holds it as this class or as IMenuNodeViewModel gets the dialogue
    /// options.
    /// </summary>
    public new IReadOnlyModelItemList<IOptionViewModel> Options => options.Items;

    public void SetNpcKey(string key) => Change(() => node.SetNpcKey(key));

    public void SetNpcId(string id) => Change(() => node.SetNpcId(id));

    public void SetNpcIcon(bool hasIcon) => Change(() => node.SetNpcIcon(hasIcon));

    public void AddOption() => Change(node.AddOption);

    /// <summary>
    /// Takes the ID of the option, not its index in Options.
    /// </summary>
    public void DeleteOption(ushort optionID) => Change(() => node.DeleteOption(optionID));
}
