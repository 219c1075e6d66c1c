namespace Brassfold.Cinderlot.Model.Quests;

public interface IQuestMenuNote;

/// <summary>A line of a talk. Equality only serves to show a line once that arrives twice in a row.</summary>
public abstract class QuestMenuNote : IQuestMenuNote
{
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj) || (obj is QuestMenuNote note && Repeats(note));

    public sealed override int GetHashCode() => base.GetHashCode();

    protected abstract bool Repeats(QuestMenuNote note);
}
