/*
 * Edits the location, quest name and quest description of a questlog node, after the base class
 * has set up its part.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class ChangeQuestlogNodeView : NodeWithTransitionsView<IChangeQuestlogNodeViewModel>
{
    private FieldView locationIdInput = null!, questNameInput = null!, questDescInput = null!;

    protected override void Show(IChangeQuestlogNodeViewModel node)
    {
        base.Show(node);
        Connect(locationIdInput, node.LocationID, FieldRule.Key("Location id"), node.SetLocationID);
        Connect(questNameInput, node.QuestName, FieldRule.Key("Quest name"), node.SetQuestName);
        // The description field holds a key, as its label says, so it takes the Key rule.
        Connect(questDescInput, node.QuestDescription, FieldRule.Key("Quest description key"), node.SetQuestDescription);
    }
}
