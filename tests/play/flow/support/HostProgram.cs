using System.Collections.Concurrent;
using System.Net;
using Brassfold.Cinderlot.Lib.Storage;
using Cinderlot.Host;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data.Storage;
using HostFolder = Cinderlot.Tests.Support.HostFolder;
using HostProcess = Cinderlot.Tests.Support.HostProcess;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>
/// Runs the host as a separate process, which can be stopped and restarted with the same data. Both of its ports have a proxy.
/// </summary>
internal sealed class HostProgram : IDisposable
{
    private static readonly TimeSpan ReplyTimeout = TimeSpan.FromMinutes(3);

    private readonly HostFolder folder = new();
    private readonly MovableClock clock = new();
    private readonly BlockingCollection<string> replies = [];
    private (IPEndPoint Rpc, IPEndPoint Web) address;
    private HostProcess? running;

    public HostProgram(GameFiles files)
    {
        files.WriteTo(folder.GameFiles);
        Rpc = new StreamProxy(() => address.Rpc);
        Web = new StreamProxy(() => address.Web);
        Rpc.Close();
        Web.Close();

        // The clock starts shortly after one o'clock on the next day, so that the daily offers do not change during a test.
        clock.Advance(Now.UtcDateTime.Date.AddDays(1).AddMinutes(65) - Now.UtcDateTime);
    }

    public ErrorLog Errors { get; } = new();

    public StreamProxy Rpc { get; }

    public StreamProxy Web { get; }

    public Uri WebAddress => new($"http://127.0.0.1:{Web.Port}");

    /// <summary>The time of the host's clock.</summary>
    public DateTimeOffset Now => clock.GetUtcNow();

    /// <summary>An additional folder for the test. It is deleted together with the host's own folders.</summary>
    public string SpareFolder => Directory.CreateDirectory(Path.Combine(folder.Root, "spare")).FullName;

    public void Start(params string[] settings)
    {
        running = new HostProcess(
            folder, ["--rules", new HostSettings().Rules, "--public-web-address", WebAddress.ToString(), "--test-clock", .. settings]);
        running.Process.OutputDataReceived += (_, line) => Read(line.Data);
        running.Process.ErrorDataReceived += (_, line) => ReportError(line.Data);
        running.Process.BeginOutputReadLine();
        running.Process.BeginErrorReadLine();

        string[] ready = AwaitReply().Split(' ', '=');
        address = (IPEndPoint.Parse(ready[2]), new IPEndPoint(IPAddress.Loopback, new Uri(ready[4]).Port));
        MoveClock(Now - TimeProvider.System.GetUtcNow());
        Rpc.Open();
        Web.Open();
    }

    /// <summary>Stops the host normally, by closing its standard input. Both proxies then refuse connections.</summary>
    public void Stop()
    {
        using HostProcess host = running ?? throw new InvalidOperationException("The host is not running");
        running = null;
        Rpc.Close();
        Web.Close();
        host.Process.StandardInput.Close();

        Assert.True(host.Process.WaitForExit(ReplyTimeout), "The host does not stop");

        // Called again without a time limit, because only this call also waits for the last lines of the log.
        host.Process.WaitForExit();
        if (host.Process.ExitCode != 0) Errors.Report($"The host has ended with code {host.Process.ExitCode}");
    }

    public void Advance(TimeSpan time)
    {
        if (running is not null) MoveClock(time);
        clock.Advance(time);
    }

    /// <summary>
    /// Opens the data folder with a host in the test's process, in which a test can change records. The separate process must not be
    /// running.
    /// </summary>
    public TestHost OpenInProcess() => new(
        StuffCatalogue.LoadAsync(MemoryStorage.Load(folder.GameFiles)).GetAwaiter().GetResult(),
        settings => (settings.Data, settings.GameFiles) = (folder.Data, folder.GameFiles));

    /// <summary>The stored record of a player, or an empty record before the first save.</summary>
    public SavedPlayer ReadRecord(long playerId)
    {
        var file = new SqliteConnectionStringBuilder
        {
            DataSource = Path.Combine(folder.Data, "records.db"),
            Mode = SqliteOpenMode.ReadOnly,
            Pooling = false,
        };
        using var records = new SqliteConnection(file.ToString());
        records.Open();
        using var query = new SqliteCommand("SELECT data FROM player WHERE player_id = $id", records);
        query.Parameters.AddWithValue("$id", playerId);
        return SavedPlayer.Parser.ParseFrom(query.ExecuteScalar() as byte[] ?? []);
    }

    public void Dispose()
    {
        if (running is not null) Stop();
        Rpc.Dispose();
        Web.Dispose();
        folder.Dispose();
        Errors.Check();
    }

    private void MoveClock(TimeSpan step)
    {
        running!.Process.StandardInput.WriteLine($"+{step:c}");
        AwaitReply();
    }

    private string AwaitReply()
    {
        if (replies.TryTake(out string? reply, ReplyTimeout)) return reply;

        Errors.Check();
        throw new System.TimeoutException("The host does not respond");
    }

    private void Read(string? line)
    {
        if (line?.Split(' ')[0] is "ready" or "clock") replies.Add(line!);
        else if (line?.Contains("] [WARNING] ") == false) ReportError(line);
    }

    private void ReportError(string? line)
    {
        if (line is not null) Errors.Report($"host: {line}");
    }
}
