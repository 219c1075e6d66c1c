/*
 * Contains the view models for nodes that concern places: moving the car, unlocking a location or
 * a building, and changing the quest log. They all read their values from the model node's items
 * and keep no copies. Most setters pass a delegate to the inherited Change, which applies it to
 * the node. The constructors store the node first and only then create what depends on it, such as
 * the position or the lines on the card.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IGotoLocationNodeViewModel : INodeWithPositionsViewModel
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IPositionViewModel SpawnPosition { get; }

    void SetEntityID(string entityID);
}

/// <summary>Moves the car to a cell of a location. There is always exactly one.</summary>
public sealed class GotoLocationNodeViewModel : NodeWithTransitionsViewModel, IGotoLocationNodeViewModel
{
    private readonly Editing.IGotoLocationNode node;

    public GotoLocationNodeViewModel(Editing.IGotoLocationNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // Created once, so callers get the same view model for the whole life of the node. This
        // node is the position's parent and therefore has to offer DeletePosition.
        SpawnPosition = new PositionViewModel(node.SpawnPosition, this);
    }

    public IReadOnlyModelItem<string?> LocationID => node.LocationID;
    public IPositionViewModel SpawnPosition { get; }

    /// <summary>
    /// The entity here is a location: the value ends up in LocationID.
    /// </summary>
    public void SetEntityID(string entityID) => node.SetLocationID(entityID);

    /// <summary>
    /// Empty on purpose, whatever the index: the node has to keep its single position, and the
    /// method is there because a parent of positions must have it.
    /// </summary>
    public void DeletePosition(int index)
    {
    }
}

public interface IUnlockLocationNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<bool> IsUnlocked { get; }
    IReadOnlyModelItem<bool> IsVisible { get; }

    void SetLocationID(string locationID);
    void SetUnlocked(bool unlocked);
    void SetVisible(bool visible);
}

public sealed class UnlockLocationNodeViewModel : NodeWithTransitionsViewModel, IUnlockLocationNodeViewModel
{
    private readonly Editing.IUnlockLocationNode node;

    public UnlockLocationNodeViewModel(Editing.IUnlockLocationNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // Only the ID is on the card. IsUnlocked and IsVisible are not, so they are not passed as
        // items either. The field node must be set before, because LocationID reads it when the
        // argument is evaluated.
        ShowOnCard(() => [Line("id", LocationID.Value)], LocationID);
    }

    public IReadOnlyModelItem<string?> LocationID => node.LocationID;
    public IReadOnlyModelItem<bool> IsUnlocked => node.IsUnlocked;
    public IReadOnlyModelItem<bool> IsVisible => node.IsVisible;

    public void SetLocationID(string locationID) => Change(() => node.SetLocationID(locationID));

    /// <summary>
    /// Independent of SetVisible: this class does not adjust one flag when the other changes, so a
    /// location can be set to unlocked and not visible, or the other way round.
    /// </summary>
    public void SetUnlocked(bool unlocked) => Change(() => node.SetUnlocked(unlocked));

    public void SetVisible(bool visible) => Change(() => node.SetVisible(visible));
}

public interface IUnlockBuildingNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> BuildingID { get; }

    void SetBuildingnID(string buildingID);
}

public sealed class UnlockBuildingNodeViewModel : NodeWithTransitionsViewModel, IUnlockBuildingNodeViewModel
{
    private readonly Editing.IUnlockBuildingNode node;

    public UnlockBuildingNodeViewModel(Editing.IUnlockBuildingNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // Reads BuildingID, and through it the field node, so it has to come after the assignment.
        ShowOnCard(() => [Line("id", BuildingID.Value)], BuildingID);
    }

    public IReadOnlyModelItem<string?> BuildingID => node.BuildingID;

    public void SetBuildingnID(string buildingID) => Change(() => node.SetBuildingID(buildingID));
}

public interface IChangeQuestlogNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<string?> QuestName { get; }
    IReadOnlyModelItem<string?> QuestDescription { get; }

    void SetLocationID(string locationID);
    void SetQuestName(string questName);
    void SetQuestDescription(string questDescription);
}

/// <summary>Rewrites the quest's entry in the player's log.</summary>
public sealed class ChangeQuestlogNodeViewModel : NodeWithTransitionsViewModel, IChangeQuestlogNodeViewModel
{
    private readonly Editing.IChangeQuestlogNode node;

    public ChangeQuestlogNodeViewModel(Editing.IChangeQuestlogNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // The lambda reads the same three items that follow it as arguments. Keep both in step
        // when a line is added or removed. A text that is not set reaches Line as null.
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
