using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Threading.Channels;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Util;

namespace Cinderlot.Host.Records;

/// <summary>Queues analytics events without delaying the players' sessions, and writes them to the database in batches.</summary>
internal sealed class AnalyticsStore(Database database, TimeProvider time, HostSettings settings)
{
    private const int MaxTextLength = 64;
    private const int MaxParameters = 16;
    private const int PlayersPerAddress = 10; // one IP address may send as many events as this number of players
    private const int BatchSize = 500; // events per transaction; limited, because players' saves wait for each transaction
    private const int DeletionBatchSize = 100;
    private const int MaxExpired = 5000; // events deleted per transaction because of their age; limited for the same reason
    private const int MaxShrinkage = 1024 * 1024; // bytes
    private const int RowOverhead = 64; // bytes per row in addition to the texts, including two index entries
    private static readonly TimeSpan MaxAge = TimeSpan.FromDays(30);

    // The default encoder escapes every non-ASCII letter, which would take six bytes each.
    private static readonly JsonSerializerOptions JsonOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Channel<Entry> queue = Channel.CreateBounded<Entry>(50_000);
    private readonly RateLimit<long> playerLimit = new(settings.AnalyticsPerMinute, TimeSpan.FromMinutes(1), time);
    private readonly RateLimit<string> addressLimit =
        new((int)Math.Min((long)PlayersPerAddress * settings.AnalyticsPerMinute, int.MaxValue), TimeSpan.FromMinutes(1), time);

    // The size of the stored events in bytes. Summing up the table is slow, so this happens only once. Later writes adjust the value, but
    // the deletion of a player does not.
    private long? size;

    public SendAnalyticsEventResult Add(long playerId, string address, AnalyticsEvent? sent)
    {
        if (sent is not { EventName.Length: > 0 }) return new(false, "The event has no name");
        if (!playerLimit.TryTake(playerId) || !addressLimit.TryTake(address)) return new(false, "Too many events in a minute");

        var entry = new Entry(
            time.GetUtcNow().UtcDateTime,
            playerId,
            sent.EventName.Truncate(MaxTextLength),
            [.. sent.IntParameters.Take(MaxParameters)],
            [.. sent.StringParameters.Take(MaxParameters).Select(text => text.Truncate(MaxTextLength))]);
        return queue.Writer.TryWrite(entry) ? new(true) : new(false, "Too many events are waiting");
    }

    /// <summary>Writes the queued events. If there are any, also deletes stored events that are too old or exceed the size limit.</summary>
    public async Task FlushAsync()
    {
        for (int left = queue.Reader.Count; left > 0; left -= BatchSize)
        {
            List<Entry> batch = [];
            while (batch.Count < BatchSize && queue.Reader.TryRead(out Entry? entry)) batch.Add(entry);
            await WriteAsync(batch);
        }
    }

    private async Task WriteAsync(List<Entry> batch) => size = await database.WriteAsync(db =>
    {
        long before = size ?? db.Number($"SELECT sum(octet_length(name || ints || strings) + {RowOverhead}) FROM analytics_event") ?? 0;

        // If the operator has lowered the limit, a single transaction for all deletions would delay saves or fill the disk.
        long target = Math.Max(settings.AnalyticsSize * 1024L * 1024, before - MaxShrinkage), total = before;

        // Events of deleted accounts are dropped. An account may be deleted while its events are queued, and older hosts kept such events
        // without a player ID.
        foreach (Entry entry in batch)
            total += ExecuteAndMeasure(db, $"""
                INSERT INTO analytics_event (at, player_id, name, ints, strings)
                SELECT {entry.At}, player_id, {entry.Name}, {JsonSerializer.Serialize(entry.Ints)},
                    {JsonSerializer.Serialize(entry.Strings, JsonOptions)} FROM account WHERE player_id = {entry.PlayerId}
                """);

        DateTime oldest = time.GetUtcNow().UtcDateTime - MaxAge;
        total -= ExecuteAndMeasure(db, $"""
            DELETE FROM analytics_event WHERE id IN
                (SELECT id FROM analytics_event WHERE at < {oldest} OR player_id IS NULL LIMIT {MaxExpired})
            """);
        while (total > target)
        {
            long removed = ExecuteAndMeasure(db, $"""
                DELETE FROM analytics_event WHERE id IN (SELECT id FROM analytics_event ORDER BY id LIMIT {DeletionBatchSize})
                """);
            total = removed > 0 ? total - removed : 0;
        }
        return total;
    });

    /// <summary>Runs a statement and returns the size in bytes of the rows that it has changed.</summary>
    private static long ExecuteAndMeasure(SqliteConnection db, FormattableString change)
    {
        string statement = $"{change.Format} RETURNING octet_length(name || ints || strings)";
        return db.Query(FormattableStringFactory.Create(statement, change.GetArguments()), row => row.GetInt64(0) + RowOverhead).Sum();
    }

    private sealed record Entry(DateTime At, long PlayerId, string Name, int[] Ints, string[] Strings);
}
