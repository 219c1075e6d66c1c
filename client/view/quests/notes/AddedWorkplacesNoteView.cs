namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>A note about workplaces that the player got in a dialogue.</summary>
public sealed class AddedWorkplacesNoteView : NoteView
{
    private WorkplaceNote workplaceTemplate = null!;

    public NoteView Initialize(IReadOnlyDictionary<ResourceEnum, int> workplaces)
    {
        foreach ((ResourceEnum resource, int amount) in workplaces) workplaceTemplate.Clone().Initialize(resource, amount);
        return this;
    }
}

/// <summary>Shows the number of new workplaces for one resource.</summary>
public sealed class WorkplaceNote : Behaviour
{
    private Image image = null!;
    private TextLabel text = null!;

    public void Initialize(ResourceEnum resourceEnum, int amount)
    {
        image.Sprite = Helper.GetSprite($"Textures/Icons/ResourcesForDialogue/{resourceEnum.LowerName()}");
        text.Text = $"+{amount}";
    }
}
