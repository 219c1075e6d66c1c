using Brassfold.Cinderlot.Lib.Storage;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>A monster squad with the designers' aims: the level of the heroes and the percentage of battles that they should win.</summary>
/// <param name="Hint">
/// The recommendation for a battle that needs a special strategy, in the format of <see cref="ManualPlayer"/>. It is usually empty.
/// </param>
internal sealed record PlannedFight(string SquadKey, string Location, string Rank, int Level, int WinGoal, string Hint)
{
    private const int Tolerance = 10;
    private const int CertainWin = 95;

    /// <summary>
    /// Whether all battles have ended and the percentage of won battles matches <see cref="WinGoal"/>. Easy battles must be won almost
    /// always. For other battles, a difference of ten percentage points is allowed.
    /// </summary>
    public bool IsMetBy(Score score) =>
        score.Unfinished == 0 && (
            WinGoal >= CertainWin ? score.PercentWon >= CertainWin : Math.Abs(score.PercentWon - WinGoal) <= Tolerance);

    public static IEnumerable<PlannedFight> Load(string contentFolder) =>
        from row in CsvReader.ReadToDict(CsvReader.SplitCsvGrid(File.ReadAllText(Path.Combine(contentFolder, "curves", "Squads.csv"))))
        select new PlannedFight(row["key"], row["location"], row["rank"], int.Parse(row["level"]), int.Parse(row["wingoal"]), row["hint"]);
}
