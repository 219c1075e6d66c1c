using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>
/// The real game content, loaded once for all tests. Designers change it, so tests must read their numbers from the tables.
/// </summary>
internal static class World
{
    private const string StoryFile = "QuestProject.pb";

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "GameData");

    /// <summary>The game files in the form in which a host passes them to the rules.</summary>
    public static MemoryStorage Storage { get; } = MemoryStorage.Load(Folder);

    /// <summary>The real content. New players start on the tutorial map, as in all variants below except <see cref="Town"/>.</summary>
    public static IStuff Stuff { get; } = With();

    /// <summary>The real content, but new players start in town with all their heroes available.</summary>
    public static IStuff Town { get; } = Edited(("ABTesting.csv", StartInTown));

    /// <summary>A copy of the real quests.</summary>
    public static global::Data.Project Story => global::Data.Project.Parser.ParseFrom(File.ReadAllBytes(Path.Combine(Folder, StoryFile)));

    /// <summary>Returns the real game content with additional rows in some tables.</summary>
    public static IStuff With(params (string File, string Row)[] additions) =>
        Edited([.. additions.Select(Append)]);

    /// <summary>
    /// Returns the real game content with additional rows that the validation would reject, to test how the rules handle them.
    /// </summary>
    public static IStuff WithFaulty(params (string File, string Row)[] additions)
    {
        Stuff stuff = StuffCatalogue.Create();
        stuff.LoadAllAsync(Edit(new(Storage.Files), [.. additions.Select(Append)])).GetAwaiter().GetResult();
        return stuff;
    }

    /// <summary>Returns the real game content with changes in some tables.</summary>
    public static IStuff Edited(params (string File, Func<string, string> Edit)[] edits) => Load(new(Storage.Files), edits);

    /// <summary>Returns the real game content with other quests.</summary>
    public static IStuff WithStory(global::Data.Project story, params (string File, Func<string, string> Edit)[] edits) =>
        Load(new(Storage.Files) { [StoryFile] = new MemoryStorageFile(StoryFile, story.ToByteArray()) }, edits);

    /// <summary>Changes "ABTesting.csv" so that new players start in town.</summary>
    public static string StartInTown(string table) =>
        table.Replace("tutorial_ftue_new,1", "tutorial_ftue_new,0").Replace("tutorial_ftue_town,0", "tutorial_ftue_town,1");

    private static string StartOnMap(string table) =>
        table.Replace("tutorial_ftue_new,0", "tutorial_ftue_new,1").Replace("tutorial_ftue_town,1", "tutorial_ftue_town,0");

    private static (string File, Func<string, string> Edit) Append((string File, string Row) addition) =>
        (addition.File, table => $"{table.TrimEnd()}\n{addition.Row}");

    private static Stuff Load(Dictionary<string, MemoryStorageFile> files, (string File, Func<string, string> Edit)[] edits) =>
        StuffCatalogue.LoadAsync(Edit(files, edits)).GetAwaiter().GetResult();

    private static MemoryStorage Edit(Dictionary<string, MemoryStorageFile> files, (string File, Func<string, string> Edit)[] edits)
    {
        foreach ((string file, Func<string, string> edit) in edits.Prepend(("ABTesting.csv", StartOnMap)))
            files[file] = new MemoryStorageFile(file, edit(files[file].ReadString()));
        return new MemoryStorage(files.Values);
    }
}
