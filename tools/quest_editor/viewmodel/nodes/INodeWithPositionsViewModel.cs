/*
 * Extends a node with removal of a position by index.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface INodeWithPositionsViewModel : INodeViewModel
{
    void DeletePosition(int index);
}
