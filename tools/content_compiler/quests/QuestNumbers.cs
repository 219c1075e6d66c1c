using System.Text.Json;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Checks that the quest project contains all quests that its second file refers to by their numbers. The editor saves the positions of the
/// nodes in the second file.
/// </summary>
internal static class QuestNumbers
{
    public static IEnumerable<Mistake> Check(Project project, string layoutFile)
    {
        try
        {
            Sheet? sheet = JsonSerializer.Deserialize<Sheet>(File.ReadAllText(layoutFile));
            IEnumerable<uint> placed = (sheet?.Quests ?? []).Select(quest => quest.LocalID);
            return
            [
                .. from number in placed.Except(project.Quests.Select(quest => quest.LocalID))
                   select new Mistake(layoutFile, 1, $"the quest {number} does not exist. Change a number in both files of this folder"),
            ];
        }
        catch (JsonException error)
        {
            return [QuestSource.DamagedFile(layoutFile, error)];
        }
    }

    private sealed record Sheet(PlacedQuest[]? Quests);

    private readonly record struct PlacedQuest(uint LocalID);
}
