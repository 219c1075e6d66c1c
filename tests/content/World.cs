using System.Reflection;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Quests;
using Cinderlot.ContentCompiler;
using Data;
using PathFinding = Brassfold.Cinderlot.Model.Map.PathFinding;

namespace Cinderlot.Content.Tests;

/// <summary>Reads the game's content as designers edit it. All tests share the tables, texts and quests.</summary>
internal static class World
{
    public static string Folder { get; } = typeof(World).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(attribute => attribute.Key == "ContentFolder").Value!;

    /// <summary>The folder with a copy of the compiled files.</summary>
    public static string CompiledFolder { get; } = Path.Combine(AppContext.BaseDirectory, "GameData");

    private static readonly Dictionary<string, GeneratedTable> Generated = GeneratedTables.Calculate(Folder, []);

    private static readonly Dictionary<string, Sheet> Sheets = ((string[])["tables", "texts"])
        .SelectMany(folder => Directory.GetFiles(Path.Combine(Folder, folder), "*.csv", SearchOption.AllDirectories))
        .Select(Sheet.Load)
        .Concat(Generated.Select(table => new Sheet(table.Key, table.Value.Text)))
        .ToDictionary(sheet => Path.GetFileNameWithoutExtension(sheet.File));

    private static readonly string QuestFile = Path.Combine(Folder, "quests", "Builder", "QuestProject.json");

    public static QuestSource Story { get; } = QuestSource.Read(QuestFile, File.ReadAllBytes(QuestFile), [])!;

    public static IEnumerable<Quest> Quests => Story.Project.Quests.Where(quest => !quest.Hidden);

    public static IEnumerable<Sheet.Row> Texts =>
        Sheets.Where(sheet => sheet.Key.StartsWith("Localization", StringComparison.Ordinal)).SelectMany(sheet => sheet.Value.Rows);

    public static IReadOnlyList<Sheet.Row> Rows(string table) => Sheets[table].Rows;

    public static Sheet.Row Row(string table, string key) => Rows(table).Single(row => row["Key"] == key);

    public static IEnumerable<Node> Nodes(params NodeTypeEnum[] kinds) =>
        Quests.SelectMany(quest => quest.Nodes).Where(node => kinds.Length == 0 || kinds.Contains(node.Kind));

    public static Location Location(string key)
    {
        string path = Path.Combine(Folder, "locations", key + ".txt");
        return LocationReader.Read(path, File.ReadAllText(path), [])!;
    }

    /// <summary>Returns the path that the game shows to a player who drives from the start to the goal.</summary>
    public static List<Int2> PathTo(this Location map, Int2 goal, Int2 start)
    {
        int[,] patency = new int[map.Columns, map.Rows];
        foreach (Int2 cell in map.Cells) patency[cell.x, cell.y] = (int)map[cell];
        return PathFinding.TryFindPath(patency, start, goal, out List<Int2>? route) ? route : [];
    }

    /// <summary>Fails if there are findings, and lists each on its own line.</summary>
    public static void AssertNone(IEnumerable<string> findings)
    {
        string[] all = [.. findings.Select(ReferToCurves).Distinct()];
        Assert.True(all.Length == 0, string.Join('\n', all));
    }

    /// <summary>
    /// Replaces the name and line of a calculated table by those of its source file in curves/, because designers edit only this file.
    /// </summary>
    private static string ReferToCurves(string finding)
    {
        Match place = Regex.Match(finding, @"^(.+)\((\d+)\): (.+)$");
        return Generated.TryGetValue(place.Groups[1].Value, out GeneratedTable? table)
            ? table.SourceOf(int.Parse(place.Groups[2].ValueSpan), column: "").Error(place.Groups[3].Value).Message
            : finding;
    }
}
