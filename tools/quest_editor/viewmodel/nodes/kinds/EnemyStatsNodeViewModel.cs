/*
 * Edits the entity ID and the cost of an enemy stats node. Both are read from and written to the
 * model node directly, so nothing is stored here; transitions are handled by the base class.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IEnemyStatsNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> EntityID { get; }
    IReadOnlyModelItem<int> Cost { get; }

    void SetEntityID(string entityID);
    void SetCost(int cost);
}

public sealed class EnemyStatsNodeViewModel(Editing.IEnemyStatsNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IEnemyStatsNodeViewModel
{
    public IReadOnlyModelItem<string?> EntityID => node.EntityID;
    public IReadOnlyModelItem<int> Cost => node.Cost;

    public void SetEntityID(string entityID) => node.SetEntityID(entityID);

    public void SetCost(int cost) => node.SetCost(cost);
}
