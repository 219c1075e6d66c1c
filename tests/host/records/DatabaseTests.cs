using System.Globalization;
using System.Net;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;

namespace Cinderlot.Host.Tests;

public sealed class DatabaseTests
{
    [Fact]
    public async Task One_host_at_a_time_has_the_records_and_writes_nothing_once_it_has_gone()
    {
        using var folder = new HostFolder();
        using var first = new Database(folder.Data);
        Assert.Contains("Another host", Assert.Throws<HostStartException>(() => new Database(folder.Data)).Message);

        first.Dispose();
        using var second = new Database(folder.Data);
        await Assert.ThrowsAsync<ObjectDisposedException>(() => first.WriteAsync(db => db.Execute($"DELETE FROM account")));
    }

    [Theory]
    [InlineData("sv-SE")] // whose minus sign is another one
    [InlineData("ar-SA")] // which puts an invisible mark before it
    public async Task Records_are_written_whatever_language_the_system_speaks(string language)
    {
        CultureInfo.CurrentCulture = new CultureInfo(language);
        using var folder = new HostFolder();
        using var database = new Database(folder.Data);
        await database.WriteAsync(db => db.Execute($"DELETE FROM account"));
    }

    [Fact]
    public async Task Whose_lock_somebody_has_deleted_writes_nothing_over_the_next_host()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        using var folder = new HostFolder();
        using var hung = new Database(folder.Data);
        File.Delete(Path.Combine(folder.Data, "host.lock"));
        using var second = new Database(folder.Data);

        await Assert.ThrowsAsync<OverwrittenException>(() => hung.WriteAsync(db => db.Execute($"DELETE FROM account")));
        await second.WriteAsync(db => db.Execute($"DELETE FROM account"));
    }

    [Fact]
    public async Task A_call_reads_deleted_records_also_where_only_one_throttled_call_runs_at_a_time()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        using var folder = new HostFolder();
        using var database = new Database(folder.Data);
        var newcomer = new TaskFactory(new CallScheduler(new ThrottleQueue(cores: 1), IPAddress.Loopback));
        File.Delete(Path.Combine(folder.Data, Database.FileName));

        await newcomer.StartNew(() => database.Read(db => db.Number($"SELECT 1"))).WaitAsync(TimeSpan.FromSeconds(30));
        Assert.NotNull(database.Rescue);
    }

    [Fact]
    public async Task A_write_that_fails_undoes_none_of_those_that_waited_with_it()
    {
        using var folder = new HostFolder();
        using var database = new Database(folder.Data);
        using var allWait = new ManualResetEventSlim();
        Task<int> first = database.WriteAsync(_ =>
        {
            allWait.Wait();
            return 0;
        });

        Task<int>[] writes = [.. Enumerable.Range(0, 200).Select(number => database.WriteAsync(db =>
        {
            db.Execute($"INSERT INTO analytics_event (at, name, ints, strings) VALUES ({number}, '', '', '')");
            return number % 50 == 7 ? throw new InvalidDataException($"{number}") : number;
        }))];
        allWait.Set();
        await first;
        await Task.WhenAny(Task.WhenAll(writes));

        Assert.Equal(
            ["7", "57", "107", "157"],
            writes.Where(write => write.IsFaulted).Select(write => write.Exception!.InnerException!.Message));
        Assert.Equal(
            writes.Where(write => !write.IsFaulted).Select(write => write.Result),
            database.Read(db => db.Query($"SELECT at FROM analytics_event ORDER BY at", row => (int)row.Number("at"))));
    }
}
