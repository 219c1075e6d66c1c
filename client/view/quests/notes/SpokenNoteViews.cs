using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>A line of the player.</summary>
public sealed class PlayerNoteView : NoteView
{
    private TextLabel characterNameText = null!;
    private TextLabel messageText = null!;

    public NoteView Initialize(IReplicViewModel line)
    {
        Write(characterNameText, "name_gg");
        Write(messageText, line.Key);
        return this;
    }
}

/// <summary>A line of somebody else, beside his face if he has one. Behind that shines the colour of his faction.</summary>
public sealed class NPCNoteView : NoteView
{
    private SceneObject characterPortraitHolder = null!;
    private Image light = null!;
    private Image characterPortrait = null!;
    private TextLabel characterNameText = null!;
    private TextLabel messageText = null!;

    public NoteView Initialize(INpcReplicViewModel line)
    {
        characterPortraitHolder.SetActive(line.HasNpcIcon);
        if (line.HasNpcIcon)
        {
            characterPortrait.Sprite = Helper.GetNPCSprite(line.NpcIcon);
            light.Sprite = Helper.GetSprite($"outpost/light/{line.NpcIcon}");
        }

        Write(characterNameText, line.NpcID);
        Write(messageText, line.Key);
        return this;
    }
}
