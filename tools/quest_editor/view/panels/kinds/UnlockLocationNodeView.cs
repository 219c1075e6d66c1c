/*
 * Edits which location a node changes and the two states it sets there, unlocked and visible, each
 * stored by its own setter without a rule.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class UnlockLocationNodeView : NodeWithTransitionsView<IUnlockLocationNodeViewModel>
{
    private FieldView idInput = null!;
    private Toggle unlockToggle = null!, visibleToggle = null!;

    protected override void Show(IUnlockLocationNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.LocationID, FieldRule.Key("Entity id"), node.SetLocationID);
        Connect(unlockToggle, node.IsUnlocked, node.SetUnlocked);
        Connect(visibleToggle, node.IsVisible, node.SetVisible);
    }
}
