using Brassfold.Cinderlot.Lib.Storage;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>A monster squad as the designers mean it: for heroes of which level, and how often those should win.</summary>
/// <param name="Hint">What to do in a fight that asks for an idea, as <see cref="Hand"/> reads it; mostly empty.</param>
internal sealed record PlannedFight(string SquadKey, string Location, string Rank, int Level, int WinGoal, string Hint)
{
    private const int Tolerance = 10;
    private const int SureWin = 95;

    /// <summary>A fight that is meant to be safe must be; a hard one may miss its goal by ten points either way.</summary>
    public bool IsMetBy(Score score) =>
        score.Endless == 0 && (WinGoal >= SureWin ? score.PercentWon >= SureWin : Math.Abs(score.PercentWon - WinGoal) <= Tolerance);

    public static IEnumerable<PlannedFight> Load(string contentFolder) =>
        from row in CsvReader.ReadToDict(CsvReader.SplitCsvGrid(File.ReadAllText(Path.Combine(contentFolder, "curves", "Squads.csv"))))
        select new PlannedFight(row["key"], row["location"], row["rank"], int.Parse(row["level"]), int.Parse(row["wingoal"]), row["hint"]);
}
