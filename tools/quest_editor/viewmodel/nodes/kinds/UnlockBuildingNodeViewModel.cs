/*
 * Edits the ID of the building that a node unlocks. The ID is kept in the model node, changed
 * through the inherited Change and shown as the one line on the card.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IUnlockBuildingNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> BuildingID { get; }

    void SetBuildingnID(string buildingID);
}

public sealed class UnlockBuildingNodeViewModel : NodeWithTransitionsViewModel, IUnlockBuildingNodeViewModel
{
    private readonly Editing.IUnlockBuildingNode node;

    public UnlockBuildingNodeViewModel(Editing.IUnlockBuildingNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // BuildingID reads node at once, so the field must be set before.
        ShowOnCard(() => [Line("id", BuildingID.Value)], BuildingID);
    }

    public IReadOnlyModelItem<string?> BuildingID => node.BuildingID;

    public void SetBuildingnID(string buildingID) => Change(() => node.SetBuildingID(buildingID));
}
