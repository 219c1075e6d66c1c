/*
 * Edits a target location and the one spawn position that belongs to it.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class GotoLocationNodeView : NodeWithTransitionsView<IGotoLocationNodeViewModel>
{
    private FieldView idInput = null!;
    private PositionView position = null!;

    protected override void Show(IGotoLocationNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.LocationID, FieldRule.Key("Entity id"), node.SetEntityID);
        // This row is a fixed part of the panel, not cloned per item, so PositionView.Initialize
        // unbinds before it binds again.
        position.Initialize(node.SpawnPosition, node);
    }
}
