/*
 * Carries the unlocked building types and compares them, in order, with those of another note.
 */
namespace Brassfold.Cinderlot.Model.Quests;

public interface IBuildingsOpenedQuestMenuNote : IQuestMenuNote
{
    IReadOnlyList<BuildingType> Buildings { get; }
}

/// <summary>A note in a dialogue: buildings in town have been unlocked.</summary>
public sealed class BuildingsOpenedQuestMenuNote(IEnumerable<BuildingType> buildings) : QuestMenuNote, IBuildingsOpenedQuestMenuNote
{
    /// <summary>
    /// Copied, so that later changes to the caller's collection do not reach the note.
    /// </summary>
    public IReadOnlyList<BuildingType> Buildings { get; } = [.. buildings];

    protected override bool Repeats(QuestMenuNote note) =>
        note is IBuildingsOpenedQuestMenuNote opened && opened.Buildings.SequenceEqual(Buildings);
}
