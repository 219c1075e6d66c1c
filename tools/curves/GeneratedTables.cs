namespace Cinderlot.Curves;

/// <summary>Every file that follows from the curves.</summary>
internal static class GeneratedTables
{
    /// <summary>The text of each file by its path.</summary>
    public static Dictionary<string, string> Make(string contentFolder)
    {
        string sources = Path.Combine(contentFolder, "curves");
        Sheet Source(string name) => Sheet.Load(Path.Combine(sources, name + ".csv"));
        string Table(string name) => Path.Combine(contentFolder, "tables", "generated", name + ".csv");

        var curves = new CurveSet(Source("Curves"));
        var files = new Dictionary<string, string>();
        foreach (string path in Directory.GetFiles(Path.Combine(sources, "templates"), "*.csv"))
            files[Table(Path.GetFileNameWithoutExtension(path))] = Sheet.Write(new Template(Sheet.Load(path), curves).Expand());

        string[] maps = Directory.GetFiles(Path.Combine(contentFolder, "locations"), "*.txt");
        HashSet<string> locations = [.. maps.Select(path => Path.GetFileNameWithoutExtension(path))];
        var squads = new SquadTables(Source("Squads"), Source("Bestiary"), Source("Loot"), curves, locations);
        files[Table("MonsterFinallParam")] = Sheet.Write(squads.Monsters());
        files[Table("MonsterSquad")] = Sheet.Write(squads.Squads());
        files[Table("MonsterSquadDrop")] = Sheet.Write(squads.Drops());
        files[Table("DungeonMobSquads")] = Sheet.Write(squads.Placements());
        files[Path.Combine(contentFolder, "texts", "generated", "LocalizationMobs.csv")] = Sheet.Write(squads.Names());
        return files;
    }
}
