namespace Brassfold.Cinderlot.Model.Quests;

public interface IQuestMenuNote;

/// <summary>
/// A note in a dialogue. Notes with the same content are equal, so that a note is shown only once if it arrives twice in a row. Notes with
/// items are never equal, because each message creates new items.
/// </summary>
public abstract class QuestMenuNote : IQuestMenuNote
{
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj) || (obj is QuestMenuNote note && Repeats(note));

    public sealed override int GetHashCode() => base.GetHashCode();

    protected abstract bool Repeats(QuestMenuNote note);
}
