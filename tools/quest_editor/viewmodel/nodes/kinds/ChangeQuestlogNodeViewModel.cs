/*
 * Edits the location, name and description that a node writes to the quest log. The properties
 * return the model node's items, the setters change that node through the inherited Change, and
 * the card shows the three values as lines.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IChangeQuestlogNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<string?> QuestName { get; }
    IReadOnlyModelItem<string?> QuestDescription { get; }

    void SetLocationID(string locationID);
    void SetQuestName(string questName);
    void SetQuestDescription(string questDescription);
}

/// <summary>Represents a node that changes the entry of the quest in the quest log.</summary>
public sealed class ChangeQuestlogNodeViewModel : NodeWithTransitionsViewModel, IChangeQuestlogNodeViewModel
{
    private readonly Editing.IChangeQuestlogNode node;

    public ChangeQuestlogNodeViewModel(Editing.IChangeQuestlogNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // The field node must be set first, since the three properties passed as arguments read it
        // at once. The items after the lambda are the same ones that it reads, so a value added to
        // the lines belongs in both places.
        ShowOnCard(
            () => [Line("loc", LocationID.Value), Line("key", QuestName.Value), Line("desc", QuestDescription.Value)],
            LocationID, QuestName, QuestDescription);
    }

    public IReadOnlyModelItem<string?> LocationID => node.LocationID;
    public IReadOnlyModelItem<string?> QuestName => node.QuestName;
    public IReadOnlyModelItem<string?> QuestDescription => node.QuestDescription;

    public void SetLocationID(string locationID) => Change(() => node.SetLocationID(locationID));

    public void SetQuestName(string questName) => Change(() => node.SetQuestName(questName));

    public void SetQuestDescription(string questDescription) => Change(() => node.SetQuestDescription(questDescription));
}
