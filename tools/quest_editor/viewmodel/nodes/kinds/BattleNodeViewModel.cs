/*
 * Adds an entity ID to the common battle node, read from and written to the model node, while
 * BattleBaseNodeViewModel supplies the outcome transitions.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IBattleNodeViewModel : IBattleBaseNodeViewModel
{
    IReadOnlyModelItem<string?> EntityID { get; }

    void SetEntityID(string entityID);
}

public sealed class BattleNodeViewModel(Editing.IBattleNode node, IEditorViewModel parent)
    : BattleBaseNodeViewModel(node, parent), IBattleNodeViewModel
{
    public IReadOnlyModelItem<string?> EntityID => node.EntityID;

    public void SetEntityID(string entityID) => node.SetEntityID(entityID);
}
