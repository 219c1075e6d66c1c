/*
 * Edits the spawn id that a removal node refers to; it is checked with FieldRule.Name, not with
 * FieldRule.Key.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class RemoveSpawnNodeView : NodeWithTransitionsView<IRemoveSpawnNodeViewModel>
{
    private FieldView idInput = null!;

    protected override void Show(IRemoveSpawnNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.SpawnID, FieldRule.Name("Entity id"), node.SetSpawnID);
    }
}
