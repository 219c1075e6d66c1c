namespace Cinderlot.ContentCompiler;

/// <summary>Leads mistakes in generated tables back to the line in curves/ that a designer has written.</summary>
internal static class CurveTracer
{
    /// <summary>One written line may stand behind many generated ones. Whatever is wrong in it is told once.</summary>
    public static IEnumerable<Mistake> Trace(IEnumerable<Mistake> mistakes, IReadOnlyDictionary<string, GeneratedTable> tables)
    {
        HashSet<(Sheet.Row, string, bool)> told = [];
        foreach (Mistake mistake in mistakes)
        {
            if (!tables.TryGetValue(mistake.File, out GeneratedTable? table))
            {
                yield return mistake;
                continue;
            }

            Sheet.Row source = table.SourceOf(mistake.Line, mistake.Column);

            // What the curves compute from one cell, such as a monster's stats, goes wrong in many columns of a table at once.
            string slip = mistake.Column == "" ? mistake.Text : source.Sheet.Headers.Contains(mistake.Column) ? mistake.Column : mistake.File;
            if (told.Add((source, slip, mistake.IsHarmless))) yield return mistake with { File = source.Sheet.File, Line = source.Line };
        }
    }
}
