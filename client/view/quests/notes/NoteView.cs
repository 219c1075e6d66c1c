namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>An entry in the column of a talk.</summary>
public abstract class NoteView : BaseBindableBehaviour
{
    /// <summary>Writes at once: the column must know its height in the frame in which it scrolls to its end.</summary>
    protected void Write(TextLabel label, string key) =>
        BindWithoutArgument(Localization.Language, () => label.Text = Localization.GetText(key));
}
