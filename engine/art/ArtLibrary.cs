using System.Collections.Concurrent;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Layouts;
using SkiaSharp;

namespace Cinderlot.Engine.Art;

/// <summary>
/// Finds art by path: first as a catalogue entry, then as a file, and then as a catalogue entry whose path is a matching pattern with *.
/// </summary>
internal sealed class ArtLibrary
{
    private const int MaxAliasChain = 8;

    private static readonly TimeSpan UnseenTime = TimeSpan.FromMinutes(1);

    private static readonly string[] TextKinds = [".txt", ".csv", ".json"];

    private readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Element> entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<(string Start, string End, Element Entry)> patterns = [];
    private readonly ConcurrentDictionary<string, Sprite?> sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, Lazy<Figure>> figures = new();
    private readonly PoseLibrary poses;
    private readonly Pictograms pictograms;
    private readonly Recipes recipes;

    public ArtLibrary(Dictionary<string, string> allFiles, StyleSheet styles, string packageFolder)
    {
        List<Element> books = [];
        foreach ((string path, string file) in allFiles)
        {
            if (Path.GetExtension(path) == ".xml") books.Add(Element.Load(file, $"art/{path}"));
            else files[Path.ChangeExtension(path, null)] = file;
        }

        foreach (Element entry in books.Where(book => book.Name == "Catalogue").SelectMany(book => book.Children)) Add(entry);
        poses = new PoseLibrary(books.Where(book => book.Name == "Poses").SelectMany(book => book.Children));
        pictograms = new Pictograms(Path.Combine(packageFolder, "icons.json"));
        recipes = new Recipes(this, styles, pictograms);
    }

    public IEnumerable<string> Paths => entries.Keys.Union(files.Keys, StringComparer.OrdinalIgnoreCase);

    public bool Contains(string path) =>
        files.ContainsKey(path) || Entry(path) is { Name: "Material" or "Asset" or "Layout" } || Sprite(path) is not null;

    public Sprite? Sprite(string path) => sprites.GetOrAdd(path, static (path, art) => art.MakeSprite(path), this);

    public Figure? Figure(string path)
    {
        if (FileOf(Followed(path)) is not { } file || Path.GetExtension(file) != ".svg") return null;

        // Each painted figure uses megabytes of bitmaps, so the bitmaps that are no longer used are freed first.
        FreeUnusedFigures();

        // With this mode, the file is read again after an error. Another program may have locked it for a moment.
        Lazy<Figure> figure = figures.GetOrAdd(file, _ => new(() => new Figure(path, file, poses), LazyThreadSafetyMode.PublicationOnly));
        return FileRetry.Read(() => figure.Value);
    }

    /// <summary>Frees the bitmaps of figures that have not been painted for a minute.</summary>
    public void FreeUnusedFigures()
    {
        foreach (Lazy<Figure> seen in figures.Values)
        {
            if (seen.IsValueCreated) seen.Value.FreeBitmaps(UnseenTime);
        }
    }

    public SKPath? Outline(string pictogram) => pictograms.AreInstalled ? pictograms.Find(pictogram)?.Outline : null;

    public string? Text(string path) => FileOf(Followed(path)) is { } file && IsText(file) ? File.ReadAllText(file) : null;

    /// <summary>
    /// Loads the art for which scenes would wait the longest: the index of the pictograms and the vector images. Figures are loaded on
    /// demand, because only a few are shown.
    /// </summary>
    public void Read() => Parallel.Invoke(pictograms.Read, () =>
    {
        foreach ((string path, string file) in files)
            if (Path.GetExtension(file) == ".svg" && !path.StartsWith("figures/", StringComparison.Ordinal)) Sprite(path);
    });

    /// <summary>
    /// Frees the bitmaps of all images that have been neither loaded nor painted since the timestamp. Returns the freed images, except
    /// those that were never painted after loading.
    /// </summary>
    public Sprite[] Forget(long unusedSince) => [.. sprites.Values.OfType<Sprite>().Where(sprite => sprite.Forget(unusedSince))];

    public string? FileOf(string path) => files.GetValueOrDefault(path);

    public Element? Entry(string path) => OwnEntry(Followed(path));

    public static bool IsText(string file) => TextKinds.Contains(Path.GetExtension(file));

    private static Element Filled(Element entry, string star) => new(entry.Name, entry.Place)
    {
        Settings = entry.Settings.ConvertAll(setting => setting with { Value = setting.Value.Replace("{*}", star) }),
        Children = entry.Children.ConvertAll(child => Filled(child, star)),
    };

    private void Add(Element entry)
    {
        Setting path = entry.Require("path");
        if (path.Value.Split('*') is [var start, var end]) patterns.Add((start, end, entry));
        else if (!entries.TryAdd(path.Value, entry)) throw path.Error("the catalogues already contain this path");
    }

    private Element? OwnEntry(string path)
    {
        if (entries.TryGetValue(path, out Element? entry) || files.ContainsKey(path)) return entry;
        foreach ((string start, string end, Element pattern) in patterns)
        {
            bool fits =
                path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && path.EndsWith(end, StringComparison.OrdinalIgnoreCase);
            if (fits && path.Length > start.Length + end.Length) return Filled(pattern, path[start.Length..^end.Length].ToLowerInvariant());
        }

        return null;
    }

    private string Followed(string path)
    {
        for (int steps = 0; OwnEntry(path) is { Name: "Alias" } alias; steps++)
            path = steps < MaxAliasChain ? alias.Require("to").Value : throw alias.Place.Error("the aliases form a loop");
        return path;
    }

    private Sprite? MakeSprite(string path)
    {
        string target = Followed(path);
        if (target != path) return Sprite(target);
        Element? entry = OwnEntry(path) ?? (files.ContainsKey(path) ? new Element("Picture", default) : null);
        return entry is null or { Name: "Material" or "Asset" or "Layout" } ? null : recipes.Make(path, entry);
    }
}
