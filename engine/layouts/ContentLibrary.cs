using System.Reflection;
using Cinderlot.Engine.Art;
using Cinderlot.Engine.Layouts;
using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine;

/// <summary>
/// The layouts, styles and art of some content folders, which are loaded when they are first needed. They never change, so several stages
/// can share them.
/// </summary>
public sealed class ContentLibrary
{
    private readonly Lazy<Dictionary<string, Element>> layouts;
    private readonly Lazy<ILookup<string, Element>> layoutsByName;
    private readonly Lazy<StyleSheet> styles;
    private readonly Lazy<ArtLibrary> art;
    private readonly Lazy<TypeCatalogue> types;

    static ContentLibrary() => NativeHeap.Configure();

    /// <param name="folders">Folders that can contain layouts/ and art/. If a file exists in several folders, the last one is used.</param>
    /// <param name="viewAssemblies">The assemblies of the views that the layouts use.</param>
    /// <param name="packageFolder">The folder into which the build has copied fonts and pictograms.</param>
    public ContentLibrary(IReadOnlyList<string> folders, IReadOnlyList<Assembly>? viewAssemblies = null, string? packageFolder = null)
    {
        packageFolder ??= Path.Combine(AppContext.BaseDirectory, "packages");
        layouts = new(() => ReadLayouts(folders));
        layoutsByName = new(() => Placeable.ToLookup(each => Path.GetFileName(each.Key), each => each.Value));
        styles =
            new(() => new StyleSheet([.. layouts.Value.Values.Where(IsStyleSheet).SelectMany(sheet => sheet.Children)], packageFolder));
        art = new(() => new ArtLibrary(FilesIn(folders, "art"), Styles, packageFolder));
        types = new(() => new TypeCatalogue(viewAssemblies ?? []));
    }

    public static ContentLibrary Empty { get; } = new([]);

    /// <summary>The game's content folder. It is beside a published program, or above the build output in a development checkout.</summary>
    public static string GameFolder
    {
        get
        {
            for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            {
                if (Directory.Exists(Path.Combine(folder.FullName, "content", "layouts"))) return Path.Combine(folder.FullName, "content");
            }

            throw new DirectoryNotFoundException($"There is no content folder at or above {AppContext.BaseDirectory}");
        }
    }

    public StyleSheet Styles => styles.Value;

    /// <summary>The paths of all scenes, windows and templates, such as "kit/Button".</summary>
    public IEnumerable<string> LayoutPaths => Placeable.Select(each => each.Key);

    internal ArtLibrary Art => art.Value;
    internal TypeCatalogue Types => types.Value;

    private IEnumerable<KeyValuePair<string, Element>> Placeable => layouts.Value.Where(each => !IsStyleSheet(each.Value));

    /// <summary>
    /// Loads the layouts, the styles and some vector images in advance, on several threads. Figures and bitmaps are loaded when they are
    /// first needed.
    /// </summary>
    public void Read() => Parallel.Invoke(() => _ = Types, () => _ = layoutsByName.Value, () => Art.Read());

    /// <summary>Finds a layout by its path, regardless of case, or by its file name if that is unique.</summary>
    internal Element? FindLayout(string name) =>
        layouts.Value.GetValueOrDefault(name) ?? (layoutsByName.Value[name].ToArray() is [var only] ? only : null);

    /// <summary>
    /// Finds the layout file for an element. The element has the name of the file or, if that is not unique, its path with dots.
    /// </summary>
    internal Element? FindTemplate(string name, Place place)
    {
        if (layoutsByName.Value[name].Skip(1).Any())
            throw place.Error($"<{name}> could be {string.Join(" or ", layoutsByName.Value[name].Select(file => file.Place.File))}");

        Element? file = name.Contains('.')
            ? layouts.Value.GetValueOrDefault(name.Replace('.', '/'))
            : layoutsByName.Value[name].FirstOrDefault();
        return file is { Name: not "Scene" } ? file : null;
    }

    private static bool IsStyleSheet(Element file) => file.Name == "Styles";

    /// <summary>Returns the full paths of all files. The keys are their paths within the subfolder, with forward slashes.</summary>
    private static Dictionary<string, string> FilesIn(IReadOnlyList<string> folders, string subfolder)
    {
        Dictionary<string, string> files = [];
        foreach (string root in folders.Select(folder => Path.Combine(folder, subfolder)).Where(Directory.Exists))
        {
            foreach (string file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                files[Path.GetRelativePath(root, file).Replace('\\', '/')] = file;
        }

        return files;
    }

    private static Dictionary<string, Element> ReadLayouts(IReadOnlyList<string> folders)
    {
        var problems = new Problems();
        var read = new Dictionary<string, Element>(StringComparer.OrdinalIgnoreCase);
        foreach ((string path, string file) in FilesIn(folders, "layouts").Where(each => Path.GetExtension(each.Key) == ".xml"))
            problems.Try(() => read[Path.ChangeExtension(path, null)] = Element.Load(file, $"layouts/{path}"));

        problems.ThrowIfAny();
        return read;
    }
}
