namespace Cinderlot.ContentCompiler;

/// <summary>Every table that follows from the curves, by the name of its file.</summary>
internal static class GeneratedTables
{
    public static Dictionary<string, GeneratedTable> Make(string contentFolder)
    {
        string sources = Path.Combine(contentFolder, "curves");
        Sheet Source(string name) => Sheet.Load(Path.Combine(sources, name + ".csv"));

        var curves = new CurveSet(Source("Curves"));
        Dictionary<string, GeneratedTable> tables = Directory.GetFiles(Path.Combine(sources, "templates"), "*.csv").ToDictionary(
            path => Path.GetFileName(path), path => new GeneratedTable(new Template(Sheet.Load(path), curves).Expand()));

        string[] maps = Directory.GetFiles(Path.Combine(contentFolder, "locations"), "*.txt");
        HashSet<string> locations = [.. maps.Select(path => Path.GetFileNameWithoutExtension(path))];
        var squads = new SquadTables(Source("Squads"), Source("Bestiary"), Source("Loot"), curves, locations);
        tables.Add("MonsterFinallParam.csv", new GeneratedTable(squads.Monsters()));
        tables.Add("MonsterSquad.csv", new GeneratedTable(squads.Squads()));
        tables.Add("MonsterSquadDrop.csv", new GeneratedTable(squads.Drops()));
        tables.Add("DungeonMobSquads.csv", new GeneratedTable(squads.Placements()));
        tables.Add("LocalizationMobs.csv", new GeneratedTable(squads.Names()));
        return tables;
    }
}
