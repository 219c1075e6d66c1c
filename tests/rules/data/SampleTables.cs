using System.Reflection;
using Brassfold.Cinderlot.Lib.Storage.Receivers;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Storage;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

/// <summary>
/// A small set of tables that passes all checks. Tests change single cells or add rows. Tables that are not listed here are empty.
/// </summary>
internal sealed partial class SampleTables : IStorage
{
    private readonly Dictionary<string, string?> files = new() { ["BaseStats.csv"] = BaseStats() };

    public SampleTables()
    {
        foreach (string table in string.Join("\n\n", Heroes, Monsters, Items, Shop, Arena, Town).Replace("\\\n", "").Split("\n\n"))
        {
            string[] nameAndText = table.Split('\n', 2);
            files[nameAndText[0]] = nameAndText[1];
        }
    }

    public QuestData.Project Project { get; } = new();

    /// <summary>Changes one cell. Lines are counted from 1 as in an editor, so the first row is in line 2.</summary>
    public SampleTables Set(string file, int line, string column, string value)
    {
        string[] lines = files[file]!.Split('\n');
        string[] cells = lines[line - 1].Split(',');
        cells[Array.IndexOf(lines[0].Split(','), column)] = value;
        lines[line - 1] = string.Join(',', cells);
        return Replace(file, string.Join('\n', lines));
    }

    /// <summary>Changes a global variable that has its default value 1.</summary>
    public SampleTables SetVariable(string key, string value) =>
        Replace("BaseStats.csv", files["BaseStats.csv"]!.Replace($",{key},1", $",{key},{value}"));

    /// <summary>Inserts a row before all others.</summary>
    public SampleTables Prepend(string file, string row) => Replace(file, files[file]!.Insert(files[file]!.IndexOf('\n'), "\n" + row));

    /// <summary>Replaces the text of a file. If the text is null, the file is missing.</summary>
    public SampleTables Replace(string file, string? text)
    {
        files[file] = text;
        return this;
    }

    public async Task<Stuff> LoadAsync()
    {
        try
        {
            return await StuffCatalogue.LoadAsync(this);
        }
        catch (ParsingException error)
            when (error.InnerException is ParsingException { Fault: { Text: "the column is missing", Place: var place } })
        {
            throw new InvalidOperationException($"SampleTables.Rows.cs needs the column {place.Column} in {place.File}", error);
        }
    }

    public IStorageFile GetFile(string fileName) => fileName == QuestsProjectReceiver.FILENAME
        ? new MemoryStorageFile(fileName, Project.ToByteArray())
        : new MemoryStorageFile(fileName, files.GetValueOrDefault(fileName, "") ?? throw new FileNotFoundException("No such file"));

    private static string BaseStats()
    {
        IEnumerable<string> ones =
            from numbers in typeof(GlobalVariables).GetProperties()
            from key in numbers.PropertyType.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            where key.CanWrite
            select $"{numbers.Name},{key.Name},1";
        return string.Join('\n',
        [
            "Group,Key,Value", "Arena,SuperLeagueEloStart,2000", "Arena,FirstSeasonStartDate,06/01/2025",
            "Combat,CombatNegativeResistDmgLogBase,2", "Revive,ReviveCostLogBase,2", .. ones,
        ]);
    }
}
