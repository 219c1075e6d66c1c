using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>Shows a line of a dialogue that the player's character speaks.</summary>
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

/// <summary>
/// Shows a line of a dialogue that an NPC speaks, with the NPC's portrait if one exists. The colour behind the portrait is that of the
/// NPC's faction, or brown if he has none.
/// </summary>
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
