/*
 * Adds a difficulty ID to the common battle node. The ID is read from and written to the model
 * node directly; the outcome transitions come from BattleBaseNodeViewModel.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IBattleGenNodeViewModel : IBattleBaseNodeViewModel
{
    IReadOnlyModelItem<int> DifficultyID { get; }

    void SetDifficultyID(int difficultyID);
}

public sealed class BattleGenNodeViewModel(Editing.IBattleGenNode node, IEditorViewModel parent)
    : BattleBaseNodeViewModel(node, parent), IBattleGenNodeViewModel
{
    public IReadOnlyModelItem<int> DifficultyID => node.DifficultyID;

    public void SetDifficultyID(int difficultyID) => node.SetDifficultyID(difficultyID);
}
