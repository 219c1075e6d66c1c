/*
 * Converts notes of the quest model into the view-models that the dialogue window lists.
 * DialogueViewModel passes Create to its mirrored lists, so both the story lines and the outpost
 * greetings go through this one switch.
 */
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>Creates the view-model that matches the type of a note in a dialogue.</summary>
public static class DialogueNoteViewModelFactory
{
    /// <summary>
    /// The arms are tried from top to bottom. A line with a null or empty NpcId belongs to the
    /// player, so its arm must precede the general INpcQuestMenuNote arm, which matches it too. A
    /// new note type needs its own arm here, or Create throws.
    /// </summary>
    public static IDialogueNoteViewModel Create(IQuestMenuNote note) => note switch
    {
        INpcQuestMenuNote { NpcId.Value: null or "" } line => new ReplicViewModel(line.ReplicKey.Value),
        INpcQuestMenuNote line => new NpcReplicViewModel(line.ReplicKey.Value, line.NpcId.Value, line.NpcIcon.Value, line.HasNpcIcon.Value),
        IAddedItemsQuestMenuNote received => new AddedItemsNoteViewModel(received),
        IConsumedItemsQuestMenuNote taken => new ConsumedItemsNoteViewModel(taken),
        IAddedWorkplacesQuestMenuNote added => new AddedWorkplacesNoteViewModel(added.Workplaces),
        IBuildingsOpenedQuestMenuNote opened => new BuildingsOpenedNoteViewModel(opened.Buildings),
        IChangeHpQuestMenuNote change => new ChangeHpNoteViewModel(change),
        _ => throw new NotSupportedException(
            $"QuestMenuNote of type {note.GetType().Name} is not supported in DialogueNoteViewModelFactory.Create"),
    };
}
