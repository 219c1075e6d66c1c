namespace Cinderlot.ContentCompiler;

/// <summary>Replaces the position of a mistake in a calculated table by the line in curves/ that causes it.</summary>
internal static class CurveTracer
{
    /// <summary>
    /// Returns the mistakes with their new positions. If a line in curves/ causes the same mistake in many lines of a table, the mistake is
    /// reported only once.
    /// </summary>
    public static IEnumerable<Mistake> Trace(IEnumerable<Mistake> mistakes, IReadOnlyDictionary<string, GeneratedTable> tables)
    {
        HashSet<(Sheet.Row, string, bool)> reported = [];
        foreach (Mistake mistake in mistakes)
        {
            if (!tables.TryGetValue(mistake.File, out GeneratedTable? table))
            {
                yield return mistake;
                continue;
            }

            Sheet.Row source = table.SourceOf(mistake.Line, mistake.Column);

            // A single wrong number in the curves, such as the Toughness of a squad, causes mistakes in many columns of a table. They are
            // reported as one mistake.
            string reason = mistake.Column == "" ? mistake.Text
                : source.Sheet.Headers.Contains(mistake.Column) ? mistake.Column : mistake.File;
            if (reported.Add((source, reason, mistake.IsWarning)))
                yield return mistake with { File = source.Sheet.File, Line = source.Line };
        }
    }
}
