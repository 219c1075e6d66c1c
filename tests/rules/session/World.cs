using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Storage;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Tests.Rules.Session;

/// <summary>The game's own tables, as they are shipped or with one of them edited.</summary>
internal static class World
{
    public static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "GameData");

    private static readonly Lazy<IStuff> Shipped = new(() => With());

    private static readonly Lazy<IStuff> StartingInTown = new(() => With(("ABTesting.csv", StartInTown)));

    /// <summary>As shipped: new players begin on the tutorial's map, four heroes in the first car.</summary>
    public static IStuff Stuff => Shipped.Value;

    /// <summary>The same world, but new players begin in town with all their heroes free.</summary>
    public static IStuff Town => StartingInTown.Value;

    /// <summary>Loads the world anew, which takes a moment: keep the result in a static field.</summary>
    public static IStuff With(params (string File, Func<string, string> Edit)[] edits)
    {
        IEnumerable<MemoryStorageFile> files =
            from path in Directory.EnumerateFiles(Folder)
            let name = Path.GetFileName(path)
            let edit = edits.FirstOrDefault(edit => edit.File == name).Edit
            select edit is null ? new MemoryStorageFile(name, File.ReadAllBytes(path)) : new(name, edit(File.ReadAllText(path)));
        return ServerSessionFactory.GetStuffAsync(new MemoryStorage([.. files])).GetAwaiter().GetResult();
    }

    /// <summary>An edit of "ABTesting.csv" that lets new players begin in town.</summary>
    public static string StartInTown(string table) =>
        table.Replace("tutorial_ftue_new,1", "tutorial_ftue_new,0").Replace("tutorial_ftue_town,0", "tutorial_ftue_town,1");
}
