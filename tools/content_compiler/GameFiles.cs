using Brassfold.Cinderlot.Lib.Storage;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.ContentCompiler;

/// <summary>Compiles the folder that designers edit into the flat set of files that server and client request from the backend.</summary>
internal sealed class GameFiles
{
    /// <summary>The texts that are part of the client, because it needs them before it can download anything.</summary>
    private const string BuiltinTexts = "BuiltinLocalization.csv";

    /// <summary>
    /// The tables that balance tests can replace, each with the name of the test. The server requires a file for each pair. If designers
    /// have not created the file, the build copies the normal table.
    /// </summary>
    private static readonly (string Table, string Test)[] BalanceVariants =
    [
        ("MonsterBaseParam", "10k_balance"),
        ("MonsterFinallParam", "10k_balance"),
        ("MonsterFinallParam", "tutorial_ftue_3"),
        ("MonsterSquad", "10k_balance"),
        ("MonsterSquad", "tutorial_ftue_3"),
    ];

    private readonly SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal);
    private readonly Dictionary<string, string> sources = [];

    private GameFiles(string contentFolder, List<Mistake> mistakes)
    {
        TablesFolder = Path.Combine(contentFolder, "tables");
        Generated = GeneratedTables.Calculate(contentFolder, mistakes);
        foreach (string path in Find(contentFolder, "tables", "*.csv").Concat(Find(contentFolder, "texts", "*.csv")))
            AddTable(path, TableText.Read(path, mistakes), mistakes);
        foreach (var (name, table) in Generated) AddTable(name, table.Text, mistakes);
        AddDefaultFiles();
    }

    public IReadOnlyDictionary<string, byte[]> Files => files;

    /// <summary>The tables calculated from the curves. Empty if the curves contain a mistake.</summary>
    public IReadOnlyDictionary<string, GeneratedTable> Generated { get; }

    public string TablesFolder { get; }

    /// <summary>Reads only the tables and texts, and skips maps and quests. Mistakes are not reported.</summary>
    public static GameFiles ReadTables(string contentFolder) => new(contentFolder, []);

    public static GameFiles Compile(string contentFolder, List<Mistake> mistakes)
    {
        var game = new GameFiles(contentFolder, mistakes);
        if (game.Generated.Count == 0) return game; // without these tables, correct quests would also seem wrong

        try
        {
            Dictionary<string, Location?> locations = game.AddLocations(Find(contentFolder, "locations", "*.txt"), mistakes);
            game.AddQuests(Path.Combine(contentFolder, "quests", "Builder", "QuestProject.json"), locations, mistakes);
        }
        catch (ParsingException error) when (error.Fault is { } fault)
        {
            // If a table cannot be read, the check of maps and quests ends. They refer to rows of the table, and all these references would
            // seem wrong.
            string table = game.SourceOf(fault.Place.File);
            if (!mistakes.Exists(mistake => mistake.File == table && !mistake.IsWarning))
                mistakes.Add(new Mistake(table, 1, fault.Text) { Column = fault.Place.Column });
        }
        return game;
    }

    /// <summary>
    /// Returns the path of the table that designers edit for a compiled file. For a calculated table, returns its name. For any other file,
    /// returns the folder of all tables.
    /// </summary>
    public string SourceOf(string? file) => sources.GetValueOrDefault(file ?? "", TablesFolder);

    /// <summary>
    /// Adds a checksum of all files. It shows the server that the files have already been checked, so call this method only if there are no
    /// errors.
    /// </summary>
    public void AddSeal() =>
        files[Seal.FileName] = System.Text.Encoding.UTF8.GetBytes(
            Seal.Calculate(files.Select(file => new MemoryStorageFile(file.Key, file.Value))));

    /// <summary>
    /// Writes the compiled files to the folder and deletes all other files there. Unchanged files are not written again, so that the build
    /// copies only new ones.
    /// </summary>
    public void WriteTo(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (string stale in Directory.GetFiles(folder).Where(path => !files.ContainsKey(Path.GetFileName(path))))
            File.Delete(stale);

        foreach (var (name, bytes) in files)
        {
            string path = Path.Combine(folder, name);
            if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes)) File.WriteAllBytes(path, bytes);
        }
    }

    private static IEnumerable<string> Find(string contentFolder, string folder, string pattern) =>
        Directory.GetFiles(Path.Combine(contentFolder, folder), pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <param name="source">The path of the file that designers edit, or the name of a calculated table.</param>
    /// <param name="text">The content of the table. Null if it cannot be read.</param>
    /// <param name="mistakes">Receives the mistakes of the table.</param>
    private void AddTable(string source, string? text, List<Mistake> mistakes)
    {
        if (text is not null) mistakes.AddRange(TableChecker.Check(source, text));

        string name = Path.GetFileName(source);
        if (name == BuiltinTexts) return;

        // Stores the text as read, without the byte order mark and the carriage returns that spreadsheets save. The game would read each
        // carriage return as an additional cell.
        if (!files.TryAdd(name, System.Text.Encoding.UTF8.GetBytes(text ?? "")))
            mistakes.Add(new Mistake(source, 1, $"another folder also contains a {name}"));
        sources.TryAdd(name, source);
    }

    private void AddDefaultFiles()
    {
        foreach (var (table, test) in BalanceVariants)
        {
            if (files.TryGetValue($"{table}.csv", out byte[]? native) && files.TryAdd($"{table}_{test}.csv", native))
                sources[$"{table}_{test}.csv"] = sources[$"{table}.csv"];
        }

        // The server requires this file but never reads it.
        files["QuestContainer.json"] = "{}"u8.ToArray();
    }

    private Dictionary<string, Location?> AddLocations(IEnumerable<string> paths, List<Mistake> mistakes)
    {
        var locations = new Dictionary<string, Location?>();
        var keys = new KeyCatalogue(files);
        foreach (string path in paths)
        {
            mistakes.AddRange(LocationEntryChecker.Check(path, keys));
            string key = Path.GetFileNameWithoutExtension(path);
            Location? location = locations[key] = LocationReader.Read(path, File.ReadAllText(path), mistakes);
            if (location is null) continue;

            mistakes.AddRange(LocationChecker.Check(location));
            files[key + ".bin"] = location.Settings.ToByteArray();
        }

        mistakes.AddRange(
            from file in StuffCatalogue.LocationFiles
            let key = Path.GetFileNameWithoutExtension(file)
            where !locations.ContainsKey(key)
            select new Mistake(TablesFolder, 1, $"the map locations/{key}.txt is missing. rules/data/StuffCatalogue.cs lists it"));
        return locations;
    }

    private void AddQuests(string path, Dictionary<string, Location?> locations, List<Mistake> mistakes)
    {
        files["QuestProject.pb"] = []; // stays empty if the project cannot be read, because the server requires this file
        if (QuestSource.Read(path, File.ReadAllBytes(path), mistakes) is not { } source) return;

        files["QuestProject.pb"] = source.Project.ToByteArray();
        mistakes.AddRange(QuestNumbers.Check(source.Project, Path.Combine(Path.GetDirectoryName(path)!, "QuestEditorProject.json")));
        mistakes.AddRange(new QuestChecker(source, locations, files).Check());
    }
}
