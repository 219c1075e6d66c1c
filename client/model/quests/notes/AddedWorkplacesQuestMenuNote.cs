/*
 * Carries the added workplaces per resource and tells whether another note reports the same ones.
 */
namespace Brassfold.Cinderlot.Model.Quests;

public interface IAddedWorkplacesQuestMenuNote : IQuestMenuNote
{
    IReadOnlyDictionary<ResourceEnum, int> Workplaces { get; }
}

/// <summary>A note in a dialogue: the manor has room for more workers.</summary>
public sealed class AddedWorkplacesQuestMenuNote(IEnumerable<KeyValuePair<ResourceEnum, int>> workplaces)
    : QuestMenuNote, IAddedWorkplacesQuestMenuNote
{
    public IReadOnlyDictionary<ResourceEnum, int> Workplaces { get; } = workplaces.ToDictionary();

    /// <summary>
    /// Pairs are compared in enumeration order, so the same resources in another order count as a
    /// different note.
    /// </summary>
    protected override bool Repeats(QuestMenuNote note) =>
        note is IAddedWorkplacesQuestMenuNote added && added.Workplaces.SequenceEqual(Workplaces);
}
