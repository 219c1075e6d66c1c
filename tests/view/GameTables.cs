namespace Cinderlot.Client.View.Tests;

/// <summary>Reads single columns of the game tables from their CSV files.</summary>
internal static class GameTables
{
    public static string[] Column(string table, string name)
    {
        string[][] rows =
            [.. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "GameData", $"{table}.csv")).Select(line => line.Split(','))];
        return [.. rows.Skip(1).Select(row => row[Array.IndexOf(rows[0], name)])];
    }
}
