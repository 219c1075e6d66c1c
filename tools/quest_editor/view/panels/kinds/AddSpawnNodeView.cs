/*
 * Fills the panel of a spawn node by pairing each input with a value of the view model and the
 * setter that stores an edit. Text fields also carry a FieldRule that checks what is typed, while
 * the dropdown and toggles pass their choice to the setter without one.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class AddSpawnNodeView : NodeWithTransitionsView<IAddSpawnNodeViewModel>
{
    private FieldView spawnIdInput = null!, locationIdInput = null!, behaviourKeyInput = null!, countInput = null!;
    private Dropdown typeDropdown = null!;
    private Toggle spawnImmediateTogle = null!, impassibleTogle = null!;
    private RowsView positions = null!;
    private PositionView positionProto = null!;

    protected override void Show(IAddSpawnNodeViewModel node)
    {
        // The base class does its own part of the panel first; leaving this call out would drop
        // it.
        base.Show(node);
        Connect(spawnIdInput, node.SpawnID, FieldRule.Key("Spawn id"), node.SetSpawnID);
        Connect(locationIdInput, node.LocationID, FieldRule.Key("Location id"), node.SetLocationID);
        Connect(behaviourKeyInput, node.BehaviourKey, FieldRule.Key("Behaviour key"), node.SetBehaviourKey);
        Connect(typeDropdown, node.SpawnType, node.SetSpawnType);
        Connect(countInput, node.PositionsCount, FieldRule.PositiveNumber("Entity value"), node.SetPositionsCount);
        Connect(spawnImmediateTogle, node.SpawnImmediate, node.SetSpawnImmediate);
        Connect(impassibleTogle, node.Impassible, node.SetImpassible);
        // Each row gets the node as well as its position, because PositionView deletes through the
        // node and reports errors to it.
        Connect(positions, node.Positions, positionProto, (row, position) => row.Initialize(position, node));
    }
}
