using System.Text.Json;
using System.Threading.Channels;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Records;

/// <summary>Takes analytics events without ever holding a session up, and writes them in batches.</summary>
internal sealed class AnalyticsStore(Database database, TimeProvider time)
{
    private const int MaxTextLength = 64;
    private const int MaxParameters = 16;
    private static readonly TimeSpan KeptFor = TimeSpan.FromDays(30);

    private readonly Channel<Entry> waiting = Channel.CreateBounded<Entry>(50_000);

    public SendAnalyticsEventResult Add(long playerId, AnalyticsEvent? sent)
    {
        if (sent is not { EventName.Length: > 0 }) return new(false, "The event has no name");

        var entry = new Entry(
            time.GetUtcNow().UtcDateTime,
            playerId,
            sent.EventName.Cut(MaxTextLength),
            [.. sent.IntParameters.Take(MaxParameters)],
            [.. sent.StringParameters.Take(MaxParameters).Select(text => text.Cut(MaxTextLength))]);
        return waiting.Writer.TryWrite(entry) ? new(true) : new(false, "Too many events are waiting");
    }

    /// <summary>Writes what has gathered, and forgets what has grown old.</summary>
    public async Task FlushAsync()
    {
        List<Entry> gathered = [];
        for (int left = waiting.Reader.Count; left > 0 && waiting.Reader.TryRead(out Entry? entry); left--) gathered.Add(entry);
        if (gathered.Count == 0) return;

        await database.WriteAsync(db =>
        {
            // The account may have been deleted while its event waited.
            foreach (Entry entry in gathered)
                db.Execute($"""
                    INSERT INTO analytics_event (at, player_id, name, ints, strings)
                    VALUES ({entry.At}, (SELECT player_id FROM account WHERE player_id = {entry.PlayerId}), {entry.Name},
                        {JsonSerializer.Serialize(entry.Ints)}, {JsonSerializer.Serialize(entry.Strings)})
                    """);

            return db.Execute($"DELETE FROM analytics_event WHERE at < {time.GetUtcNow().UtcDateTime - KeptFor}");
        });
    }

    private sealed record Entry(DateTime At, long PlayerId, string Name, int[] Ints, string[] Strings);
}
