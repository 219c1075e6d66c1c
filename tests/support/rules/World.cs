using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>The authored world, loaded once for all tests. Designers tune it, so tests read their numbers from its tables.</summary>
internal static class World
{
    private const string StoryFile = "QuestProject.pb";

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "GameData");

    /// <summary>The game files as a host hands them to the rules.</summary>
    public static MemoryStorage Storage { get; } = MemoryStorage.Load(Folder);

    /// <summary>New players begin on the tutorial's map, in this world and in all that are made from it.</summary>
    public static IStuff Stuff { get; } = With();

    /// <summary>The same world, but new players begin in town with all their heroes free and not on the tutorial's map.</summary>
    public static IStuff Town { get; } = Edited(("ABTesting.csv", StartInTown));

    /// <summary>A copy of the authored quests.</summary>
    public static global::Data.Project Story => global::Data.Project.Parser.ParseFrom(File.ReadAllBytes(Path.Combine(Folder, StoryFile)));

    /// <summary>The world with more rows at the end of some tables, for what the designers happen not to use.</summary>
    public static IStuff With(params (string File, string Row)[] additions) =>
        Edited([.. additions.Select(AtTheEnd)]);

    /// <summary>The same with rows that the checks would refuse, for what must hold even then.</summary>
    public static IStuff WithFaulty(params (string File, string Row)[] additions)
    {
        Stuff stuff = StuffCatalogue.Create();
        stuff.LoadAllAsync(Edit(new(Storage.Files), [.. additions.Select(AtTheEnd)])).GetAwaiter().GetResult();
        return stuff;
    }

    /// <summary>The world with the text of some tables changed.</summary>
    public static IStuff Edited(params (string File, Func<string, string> Edit)[] edits) => Load(new(Storage.Files), edits);

    /// <summary>The world with other quests in place of the authored ones.</summary>
    public static IStuff WithStory(global::Data.Project story, params (string File, Func<string, string> Edit)[] edits) =>
        Load(new(Storage.Files) { [StoryFile] = new MemoryStorageFile(StoryFile, story.ToByteArray()) }, edits);

    /// <summary>The edit of "ABTesting.csv" by which new players begin in town.</summary>
    public static string StartInTown(string table) =>
        table.Replace("tutorial_ftue_new,1", "tutorial_ftue_new,0").Replace("tutorial_ftue_town,0", "tutorial_ftue_town,1");

    private static string StartOnMap(string table) =>
        table.Replace("tutorial_ftue_new,0", "tutorial_ftue_new,1").Replace("tutorial_ftue_town,1", "tutorial_ftue_town,0");

    private static (string File, Func<string, string> Edit) AtTheEnd((string File, string Row) addition) =>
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
