namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>The buildings that a talk has opened.</summary>
public sealed class BuildingsOpenedNoteView : NoteView
{
    private BuildingNote buildingTemplate = null!;

    public NoteView Initialize(IReadOnlyList<BuildingType> buildings)
    {
        foreach (BuildingType building in buildings) buildingTemplate.Clone().Initialize(building);
        return this;
    }
}

/// <summary>One of them.</summary>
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
