using Brassfold.Cinderlot.Lib.Storage;

namespace Brassfold.Common.Model;

/// <summary>Combines the downloaded text tables into one tree of languages and keys.</summary>
public static class LocalizationLoader
{
    /// <summary>
    /// The names of the downloaded text tables. If several tables contain the same key, the text from the last one is used.
    /// </summary>
    public static IReadOnlyList<string> FileNames { get; } =
    [
        "LocalizationItems.csv", "LocalizationMisc.csv", "LocalizationCharacter.csv", "LocalizationUI.csv",
        "LocalizationMobs.csv", "LocalizationQuest.csv", "LocalizationMissions.csv", "LocalizationTutorial.csv",
    ];

    public static async Task<SimpleTree> Load(Func<string, Task<string>> readFile)
    {
        SimpleTree locales = [];
        foreach (string fileName in FileNames)
        {
            string table = await readFile(fileName);
            Log.Info("Localization parsing file " + fileName);
            ReadInto(locales, table);
        }

        // Columns whose names start with an underscore are comments.
        foreach (string comment in locales.Keys.Where(language => language.StartsWith('_')).ToArray()) locales.Remove(comment);
        Log.Info("Localization loading complete");
        return locales;
    }

    /// <summary>Reads a table. Its first column contains the keys, and each further column contains the texts of a language.</summary>
    internal static void ReadInto(SimpleTree locales, string table)
    {
        var line = new CsvLine(table);
        line.MoveNext();
        string[] header = line.ToArray();

        while (line.MoveNext())
        {
            string key = line[0].ToString();
            for (int column = 1; column < header.Length; column++)
            {
                if (key == "" || header[column] == "") continue;

                locales.TryAdd(header[column], []);
                locales[header[column]][key] = new SimpleTree { Value = line[column].ToString() };
            }
        }
    }
}
