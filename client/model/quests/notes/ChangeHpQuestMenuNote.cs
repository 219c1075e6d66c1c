using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Quests;

public interface IChangeHpQuestMenuNote : IQuestMenuNote
{
    /// <summary>The change of each hero's health, in percent of his full health.</summary>
    int Value { get; }

    IReadOnlyList<IHero> Heroes { get; }
}

/// <summary>A note in a dialogue: the health of the squad has changed.</summary>
public sealed class ChangeHpQuestMenuNote(int value, IReadOnlyList<IHero> heroes) : QuestMenuNote, IChangeHpQuestMenuNote
{
    public int Value => value;

    public IReadOnlyList<IHero> Heroes => heroes;

    protected override bool Repeats(QuestMenuNote note) => note is IChangeHpQuestMenuNote change && change.Value == Value;
}
