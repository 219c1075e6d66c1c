using System.Globalization;
using Brassfold.Cinderlot.Lib.Storage;

namespace Brassfold.Common.Model;

/// <summary>Contains the settings and exchange rates from the downloaded files.</summary>
public interface IClientSettingsStorage
{
    string? Get(string key);

    /// <returns>The value of one US dollar in this currency, or -1 if the currency is not listed.</returns>
    decimal GetConversionRate(string iso);
}

public interface IClientSettingsStorageInternal
{
    /// <summary>Adds the entries of both tables. If a key already exists, its first value is kept until the game is restarted.</summary>
    void Load(string settingsTable, string ratesTable);
}

public sealed class ClientSettingsStorage : IClientSettingsStorage, IClientSettingsStorageInternal
{
    public const string CLIENTSETTINGS_FILENAME = "ClientSettings.csv";
    public const string CONVERSIONRATES_FILENAME = "ConversionRates.csv";

    private readonly Dictionary<string, string> values = [];
    private readonly Dictionary<string, decimal> rates = [];

    public string? Get(string key) => values.GetValueOrDefault(key);

    public decimal GetConversionRate(string iso) => rates.GetValueOrDefault(iso, -1);

    public void Load(string settingsTable, string ratesTable)
    {
        foreach ((string key, string value) in ReadPairs(CLIENTSETTINGS_FILENAME, settingsTable, "Key", "Value")) values.TryAdd(key, value);
        foreach ((string iso, string rate) in ReadPairs(CONVERSIONRATES_FILENAME, ratesTable, "ISO", "Rate"))
            rates.TryAdd(iso, rate == "" ? 0 : decimal.Parse(rate, CultureInfo.InvariantCulture));
    }

    private static Dictionary<string, string> ReadPairs(string fileName, string table, string keyColumn, string valueColumn)
    {
        Log.Info($"ClientSettings parsing file {fileName}");
        var line = new CsvLine(table);
        line.MoveNext();
        string[] header = line.ToArray();
        int keyAt = Find(keyColumn);
        int valueAt = Find(valueColumn);

        Dictionary<string, string> pairs = [];
        while (line.MoveNext())
        {
            string key = line[keyAt].ToString();
            if (key != "" && !pairs.TryAdd(key, line[valueAt].ToString()))
                throw new InvalidDataException($"{fileName} lists \"{key}\" twice");
        }

        return pairs;

        int Find(string column) =>
            Array.FindIndex(header, cell => cell.Equals(column, StringComparison.OrdinalIgnoreCase)) is >= 0 and var at
                ? at
                : throw new InvalidDataException($"{fileName} has no column {column}");
    }
}
