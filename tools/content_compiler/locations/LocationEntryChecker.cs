using System.Reflection;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Zelkor.ZelkorLib.Data.Attributes;

namespace Cinderlot.ContentCompiler;

/// <summary>Reports missing entries that a new map needs in other files, such as its row in Dungeons.csv.</summary>
internal static partial class LocationEntryChecker
{
    private static readonly HashSet<string> Declared =
        [.. typeof(StuffCatalogue).Assembly.GetCustomAttributes<UsingStorageFileAttribute>().Select(file => file.Filename)];

    public static IEnumerable<Mistake> Check(string mapPath, KeyCatalogue keys)
    {
        string key = Path.GetFileNameWithoutExtension(mapPath);
        string file = key + ".bin";
        (bool IsThere, string Part)[] parts =
        [
            (keys["Dungeons"].Contains(key), $"the row \"{key}\" in tables/world/Dungeons.csv"),
            (StuffCatalogue.LocationFiles.Contains(file), $"the line \"{file}\" in rules/data/StuffCatalogue.cs"),
            (Declared.Contains(file), $"the line \"{file}\" in rules/HostDeclarations.cs"),
            (HasBackground(mapPath, key), $"a background. Add the line \"{key}\" to tools/land/places/Terrains.cs and run tools/land"),
        ];
        return from part in parts where !part.IsThere select new Mistake(mapPath, 1, $"this map also needs {part.Part}");
    }

    /// <summary>
    /// Whether art/maps contains a folder with the location's name, but without the number at its end. The game loads the background images
    /// from there, except for those of the first three military bases.
    /// </summary>
    private static bool HasBackground(string mapPath, string key) =>
        Directory.Exists(Path.Combine(Path.GetDirectoryName(mapPath)!, "..", "art", "maps", Number().Replace(key, "")));

    [GeneratedRegex("_[0-9]+$")]
    private static partial Regex Number();
}
