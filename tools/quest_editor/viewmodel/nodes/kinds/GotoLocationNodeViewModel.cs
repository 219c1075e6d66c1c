namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IGotoLocationNodeViewModel : INodeWithPositionsViewModel
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IPositionViewModel SpawnPosition { get; }

    void SetEntityID(string entityID);
}

/// <summary>Represents a node that moves the car to a location. It has exactly one position, which cannot be deleted.</summary>
public sealed class GotoLocationNodeViewModel : NodeWithTransitionsViewModel, IGotoLocationNodeViewModel
{
    private readonly Editing.IGotoLocationNode node;

    public GotoLocationNodeViewModel(Editing.IGotoLocationNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        SpawnPosition = new PositionViewModel(node.SpawnPosition, this);
    }

    public IReadOnlyModelItem<string?> LocationID => node.LocationID;
    public IPositionViewModel SpawnPosition { get; }

    public void SetEntityID(string entityID) => node.SetLocationID(entityID);

    public void DeletePosition(int index)
    {
    }
}
