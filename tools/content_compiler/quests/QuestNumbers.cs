using System.Text.Json;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Holds the numbers of the quests against those under which the editor remembers where their nodes lie.</summary>
internal static class QuestNumbers
{
    public static IEnumerable<Mistake> Check(Project project, string layoutFile)
    {
        using JsonDocument layout = JsonDocument.Parse(File.ReadAllBytes(layoutFile));
        IEnumerable<uint> placed =
            layout.RootElement.GetProperty("Quests").EnumerateArray().Select(quest => quest.GetProperty("LocalID").GetUInt32());
        return
        [
            .. from number in placed.Except(project.Quests.Select(quest => quest.LocalID))
               select new Mistake(layoutFile, 1, $"there is no quest {number}: a new number has to stand in both files of this folder"),
        ];
    }
}
