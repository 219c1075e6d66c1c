namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface INodeViewModelProvider
{
    /// <summary>Returns an observable value that contains the node with this id, or null while it does not exist.</summary>
    IReadOnlyModelItem<INodeViewModel?> ProvideNodeViewModel(ushort nodeID);
}
