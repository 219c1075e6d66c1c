namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface INodeViewModelProvider
{
    /// <summary>The node with this id, now and whenever it comes or goes.</summary>
    IReadOnlyModelItem<INodeViewModel?> ProvideNodeViewModel(ushort nodeID);
}
