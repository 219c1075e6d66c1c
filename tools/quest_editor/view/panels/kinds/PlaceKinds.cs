/*
 * Holds the panels that deal with locations, buildings and the questlog. All derive from
 * NodeWithTransitionsView, and each Show lets the base set up its part before it connects its own
 * inputs to the getters and setters of the view model. Ids and text keys are checked by
 * FieldRule.Key, while toggles hand their state straight to a setter.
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
        // The position is a single row owned by the panel, so it is initialized directly and not
        // through a RowsView. The node goes along as the target for deletion and errors.
        position.Initialize(node.SpawnPosition, node);
    }
}

public sealed class UnlockLocationNodeView : NodeWithTransitionsView<IUnlockLocationNodeViewModel>
{
    private FieldView idInput = null!;
    private Toggle unlockToggle = null!, visibleToggle = null!;

    protected override void Show(IUnlockLocationNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.LocationID, FieldRule.Key("Entity id"), node.SetLocationID);
        // Unlocked and visible are stored separately, so neither toggle changes the other here.
        Connect(unlockToggle, node.IsUnlocked, node.SetUnlocked);
        Connect(visibleToggle, node.IsVisible, node.SetVisible);
    }
}

public sealed class UnlockBuildingNodeView : NodeWithTransitionsView<IUnlockBuildingNodeViewModel>
{
    private FieldView idInput = null!;

    protected override void Show(IUnlockBuildingNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.BuildingID, FieldRule.Key("Entity id"), node.SetBuildingnID);
    }
}

public sealed class ChangeQuestlogNodeView : NodeWithTransitionsView<IChangeQuestlogNodeViewModel>
{
    private FieldView locationIdInput = null!, questNameInput = null!, questDescInput = null!;

    protected override void Show(IChangeQuestlogNodeViewModel node)
    {
        base.Show(node);
        Connect(locationIdInput, node.LocationID, FieldRule.Key("Location id"), node.SetLocationID);
        Connect(questNameInput, node.QuestName, FieldRule.Key("Quest name"), node.SetQuestName);
        Connect(questDescInput, node.QuestDescription, FieldRule.Key("Quest description key"), node.SetQuestDescription);
    }
}
