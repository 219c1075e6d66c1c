/*
 * Edits which location a node affects, and whether it becomes unlocked and visible. All three
 * values live in the model node and are changed through the inherited Change.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IUnlockLocationNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<bool> IsUnlocked { get; }
    IReadOnlyModelItem<bool> IsVisible { get; }

    void SetLocationID(string locationID);
    void SetUnlocked(bool unlocked);
    void SetVisible(bool visible);
}

public sealed class UnlockLocationNodeViewModel : NodeWithTransitionsViewModel, IUnlockLocationNodeViewModel
{
    private readonly Editing.IUnlockLocationNode node;

    public UnlockLocationNodeViewModel(Editing.IUnlockLocationNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // The card shows the ID alone, so the two flags are not passed as items. LocationID reads
        // node, which must be set by now.
        ShowOnCard(() => [Line("id", LocationID.Value)], LocationID);
    }

    public IReadOnlyModelItem<string?> LocationID => node.LocationID;
    public IReadOnlyModelItem<bool> IsUnlocked => node.IsUnlocked;
    public IReadOnlyModelItem<bool> IsVisible => node.IsVisible;

    public void SetLocationID(string locationID) => Change(() => node.SetLocationID(locationID));

    /// <summary>
    /// Leaves IsVisible as it is; the two flags are set separately.
    /// </summary>
    public void SetUnlocked(bool unlocked) => Change(() => node.SetUnlocked(unlocked));

    public void SetVisible(bool visible) => Change(() => node.SetVisible(visible));
}
