namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>A note about buildings that were unlocked in a dialogue.</summary>
public sealed class BuildingsOpenedNoteView : NoteView
{
    private BuildingNote buildingTemplate = null!;

    public NoteView Initialize(IReadOnlyList<BuildingType> buildings)
    {
        foreach (BuildingType building in buildings) buildingTemplate.Clone().Initialize(building);
        return this;
    }
}

/// <summary>Shows one unlocked building.</summary>
public sealed class BuildingNote : NoteView
{
    private Image image = null!;
    private TextLabel buildngName = null!;

    public void Initialize(BuildingType buildingType)
    {
        image.Sprite = Helper.GetSprite($"Textures/Icons/Buildings/{buildingType.LowerName()}");
        Write(buildngName, $"downtown_building_name_{buildingType.LowerName()}");
    }
}
