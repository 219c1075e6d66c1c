/*
 * Edits the spawn ID of a node that removes objects another node has added. The ID lives in the
 * model node; it is changed through the inherited Change and shown on the card.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IRemoveSpawnNodeViewModel : INodeViewModel
{
    /// <summary>The id of the node that has added the objects.</summary>
    IReadOnlyModelItem<string?> SpawnID { get; }

    void SetSpawnID(string spawnID);
}

public sealed class RemoveSpawnNodeViewModel : NodeWithTransitionsViewModel, IRemoveSpawnNodeViewModel
{
    private readonly Editing.IRemoveSpawnNode node;

    public RemoveSpawnNodeViewModel(Editing.IRemoveSpawnNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // Must follow the assignment of node, which SpawnID reads at once.
        ShowOnCard(() => [Line("id", SpawnID.Value)], SpawnID);
    }

    public IReadOnlyModelItem<string?> SpawnID => node.SpawnID;

    public void SetSpawnID(string spawnID) => Change(() => node.SetSpawnID(spawnID));
}
