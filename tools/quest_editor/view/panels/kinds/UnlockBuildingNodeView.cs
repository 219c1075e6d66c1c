/*
 * Edits the building id of an unlock node, checked as a key, after the base class has set up its
 * part.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class UnlockBuildingNodeView : NodeWithTransitionsView<IUnlockBuildingNodeViewModel>
{
    private FieldView idInput = null!;

    protected override void Show(IUnlockBuildingNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.BuildingID, FieldRule.Key("Entity id"), node.SetBuildingnID);
    }
}
