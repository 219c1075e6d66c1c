namespace Cinderlot.ContentCompiler;

/// <summary>Calculates the tables that follow from the files in curves/.</summary>
internal static class GeneratedTables
{
    /// <returns>All tables by file name. None if the curves contain a mistake, which is added to <paramref name="mistakes"/>.</returns>
    public static Dictionary<string, GeneratedTable> Calculate(string contentFolder, List<Mistake> mistakes)
    {
        string folder = Path.Combine(contentFolder, "curves");
        List<Mistake> found = [];
        foreach (string path in Directory.GetFiles(folder, "*.csv", SearchOption.AllDirectories))
            if (TableText.Read(path, found) is { } text)
                found.AddRange(TableChecker.Check(path, text).Where(mistake => !mistake.IsWarning));

        Dictionary<string, GeneratedTable> tables = [];
        if (found.Count == 0) Try(CalculateAll);
        mistakes.AddRange(found.Distinct());
        return found.Count == 0 ? tables : [];

        void CalculateAll()
        {
            var curves = new CurveSet(Load("Curves"));
            foreach (string path in Directory.GetFiles(Path.Combine(folder, "templates"), "*.csv"))
                Add(Path.GetFileName(path), new Template(Sheet.Load(path), curves).Expand());

            string[] maps = Directory.GetFiles(Path.Combine(contentFolder, "locations"), "*.txt");
            HashSet<string> locations = [.. maps.Select(path => Path.GetFileNameWithoutExtension(path))];
            var squads = new SquadTables(Load("Squads"), Load("Bestiary"), Load("Loot"), curves, locations);
            Add("MonsterFinallParam.csv", squads.Monsters());
            Add("MonsterSquad.csv", squads.Squads());
            Add("MonsterSquadDrop.csv", squads.Drops());
            Add("DungeonMobSquads.csv", squads.Placements());
            Add("LocalizationMobs.csv", squads.Names());
        }

        Sheet Load(string name) => Sheet.Load(Path.Combine(folder, name + ".csv"));

        // The lines are calculated within this call, so that a mistake in one table does not hide the mistakes in the next.
        void Add(string name, IEnumerable<GeneratedLine> lines) => Try(() => tables.Add(name, new GeneratedTable(lines)));

        void Try(Action calculate)
        {
            try
            {
                calculate();
            }
            catch (MistakeException error)
            {
                found.Add(error.Mistake);
            }
        }
    }
}
