/*
 * Turns one CSV text into lists of MonsterSquadDropTable in three ways: with CsvReader, with Sep
 * as the baseline and with Sylvan. The text is built together with the instance, so its cost stays
 * out of the results. Each benchmark parses it from the start and returns the list, which keeps
 * the work from being optimised away.
 */
using BenchmarkDotNet.Attributes;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model;
using nietras.SeparatedValues;
using Sylvan.Data.Csv;

namespace Cinderlot.Bench.Tables;

/// <summary>Reads 50,000 rows with our reader and with two fast libraries. Ours may take twice as long as the faster of them.</summary>
[MemoryDiagnoser]
public class LongTable
{
    private const int Rows = 50_000;

    private readonly string text =
        string.Join('\n', ["SquadKey,DropType,DropKey,DropAmount,DropChance", .. Enumerable.Range(0, Rows).Select(Line)]);

    [Benchmark]
    public List<MonsterSquadDropTable> Ours() => CsvReader.Parse<MonsterSquadDropTable>(text);

    [Benchmark(Baseline = true)]
    public List<MonsterSquadDropTable> WithSep()
    {
        // The number of rows is known, so growing the list does not count against the library.
        var rows = new List<MonsterSquadDropTable>(Rows);
        using SepReader reader = Sep.New(',').Reader().FromText(text);
        foreach (SepReader.Row row in reader)
        {
            // The column numbers follow the header in the text, which Sep and Sylvan do not return
            // as a row by default.
            rows.Add(new MonsterSquadDropTable
            {
                SquadKey = row[0].ToString(),
                DropType = Enum.Parse<ItemDropType>(row[1].Span, ignoreCase: true),
                DropKey = row[2].ToString(),
                Amount = row[3].Parse<int>(),
                DropChance = row[4].Parse<float>(),
            });
        }

        return rows;
    }

    [Benchmark]
    public List<MonsterSquadDropTable> WithSylvan()
    {
        var rows = new List<MonsterSquadDropTable>(Rows);
        using CsvDataReader reader = CsvDataReader.Create(new StringReader(text));
        while (reader.Read())
        {
            rows.Add(new MonsterSquadDropTable
            {
                SquadKey = reader.GetString(0),
                DropType = Enum.Parse<ItemDropType>(reader.GetFieldSpan(1), ignoreCase: true),
                DropKey = reader.GetString(2),
                Amount = reader.GetInt32(3),
                DropChance = reader.GetFloat(4),
            });
        }

        return rows;
    }

    /// <summary>
    /// Mixes repeated and changing values: row 1234 becomes squad_246, the drop type with value 4,
    /// item_534, amount 64 and chance 0.34.
    /// </summary>
    private static string Line(int row) => $"squad_{row / 5},{(ItemDropType)(row % 15)},item_{row % 700},{row % 90},0.{row % 100}";
}
