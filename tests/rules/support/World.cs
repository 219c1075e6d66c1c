using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>The authored world, loaded once for all tests. Designers tune it, so tests read their numbers from its tables.</summary>
internal static class World
{
    private static readonly MemoryStorage Storage = MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData"));

    public static IStuff Stuff { get; } = With();

    /// <summary>The world with more rows at the end of some tables, for what the designers happen not to use.</summary>
    public static IStuff With(params (string File, string Row)[] additions)
    {
        ILookup<string, string> rows = additions.ToLookup(addition => addition.File, addition => addition.Row);
        MemoryStorageFile[] files = [.. Storage.Files.Values.Select(file => rows.Contains(file.Filename) ? Extend(file) : file)];
        return StuffCatalogue.LoadAsync(new MemoryStorage(files)).GetAwaiter().GetResult();

        MemoryStorageFile Extend(MemoryStorageFile file) =>
            new(file.Filename, string.Join('\n', [file.ReadString().TrimEnd(), .. rows[file.Filename]]));
    }
}
