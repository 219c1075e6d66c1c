namespace Brassfold.Cinderlot.Model.Quests;

public interface IQuestMenuNote;

/// <summary>
/// A note in a dialogue. Two notes with the same content are equal, so that a note is shown only once if it arrives twice in a row.
/// </summary>
public abstract class QuestMenuNote : IQuestMenuNote
{
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj) || (obj is QuestMenuNote note && Repeats(note));

    public sealed override int GetHashCode() => base.GetHashCode();

    protected abstract bool Repeats(QuestMenuNote note);
}
