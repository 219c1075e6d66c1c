namespace Cinderlot.Curves;

/// <summary>Every file that follows from the curves.</summary>
internal static class GeneratedTables
{
    /// <summary>The tables by the paths of their files.</summary>
    public static Dictionary<string, GeneratedTable> Make(string contentFolder)
    {
        string sources = Path.Combine(contentFolder, "curves");
        Sheet Source(string name) => Sheet.Load(Path.Combine(sources, name + ".csv"));
        string Table(string name) => Path.Combine(contentFolder, "tables", "generated", name + ".csv");

        var curves = new CurveSet(Source("Curves"));
        var files = new Dictionary<string, GeneratedTable>();
        foreach (string path in Directory.GetFiles(Path.Combine(sources, "templates"), "*.csv"))
            files[Table(Path.GetFileNameWithoutExtension(path))] = new GeneratedTable(new Template(Sheet.Load(path), curves).Expand());

        string[] maps = Directory.GetFiles(Path.Combine(contentFolder, "locations"), "*.txt");
        HashSet<string> locations = [.. maps.Select(path => Path.GetFileNameWithoutExtension(path))];
        var squads = new SquadTables(Source("Squads"), Source("Bestiary"), Source("Loot"), curves, locations);
        files[Table("MonsterFinallParam")] = new GeneratedTable(squads.Monsters());
        files[Table("MonsterSquad")] = new GeneratedTable(squads.Squads());
        files[Table("MonsterSquadDrop")] = new GeneratedTable(squads.Drops());
        files[Table("DungeonMobSquads")] = new GeneratedTable(squads.Placements());
        files[Path.Combine(contentFolder, "texts", "generated", "LocalizationMobs.csv")] = new GeneratedTable(squads.Names());
        return files;
    }
}
