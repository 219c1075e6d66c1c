/*
 * Connects two number fields to a position and routes deletion and errors through its node.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits the x and y coordinates of a map cell.</summary>
public sealed class PositionView : RowView
{
    private FieldView xInput = null!, yInput = null!;

    public void Initialize(IPositionViewModel position, INodeWithPositionsViewModel node)
    {
        // Must come first: it clears the bindings of an earlier Initialize, as
        // GotoLocationNodeView reuses one row.
        Unbind();
        OnDelete(() => node.DeletePosition(position.Index));
        Connect(xInput, position.X, FieldRule.Number("X"), position.SetX, node);
        Connect(yInput, position.Y, FieldRule.Number("Y"), position.SetY, node);
    }
}
