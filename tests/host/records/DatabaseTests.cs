using System.Globalization;
using System.Net;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;

namespace Cinderlot.Host.Tests;

public sealed class DatabaseTests
{
    [Fact]
    public async Task Only_one_host_at_a_time_can_open_the_records()
    {
        using var folder = new HostFolder();
        using var first = new Database(folder.Data);
        Assert.Contains("Another host", Assert.Throws<HostStartException>(() => new Database(folder.Data)).Message);

        first.Dispose();
        using var second = new Database(folder.Data);
        await Assert.ThrowsAsync<ObjectDisposedException>(() => first.WriteAsync(db => db.Execute($"DELETE FROM account")));
    }

    [Theory]
    [InlineData("sv-SE")] // uses a different minus sign
    [InlineData("ar-SA")] // puts an invisible character before the minus sign
    public async Task The_host_can_write_records_regardless_of_the_system_language(string language)
    {
        CultureInfo.CurrentCulture = new CultureInfo(language);
        using var folder = new HostFolder();
        using var database = new Database(folder.Data);
        await database.WriteAsync(db => db.Execute($"DELETE FROM account"));
    }

    [Fact]
    public async Task A_host_whose_lock_file_was_deleted_does_not_overwrite_the_records_of_the_next_host()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        using var folder = new HostFolder();
        using var hung = new Database(folder.Data);
        File.Delete(Path.Combine(folder.Data, "host.lock"));
        using var second = new Database(folder.Data);

        await Assert.ThrowsAsync<OverwrittenException>(() => hung.WriteAsync(db => db.Execute($"DELETE FROM account")));
        await second.WriteAsync(db => db.Execute($"DELETE FROM account"));
    }

    [Fact]
    public async Task Restoring_deleted_records_does_not_cause_a_deadlock_even_if_the_host_can_run_only_one_call_at_a_time()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        using var folder = new HostFolder();
        using var database = new Database(folder.Data);
        var newPlayer = new TaskFactory(new CallScheduler(new ThrottleQueue(cores: 1), IPAddress.Loopback));
        File.Delete(Path.Combine(folder.Data, Database.FileName));

        await newPlayer.StartNew(() => database.Read(db => db.Number($"SELECT 1"))).WaitAsync(TimeSpan.FromMinutes(2));
        Assert.NotNull(database.LastRecovery);
    }

    [Fact]
    public async Task A_failed_write_does_not_undo_other_writes_in_the_same_group()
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

    [Theory]
    [InlineData("-wal")]
    [InlineData(".copy-wal")]
    public async Task A_journal_that_has_become_too_long_is_shortened_after_it_was_merged(string journal)
    {
        using var folder = new HostFolder();
        using var database = new Database(folder.Data);
        await WriteAsync(length: 20_000_000);
        await WriteAsync(length: 1);
        Assert.InRange(new FileInfo(Path.Combine(folder.Data, Database.FileName + journal)).Length, 1, 10_000_000);

        Task WriteAsync(int length) => database.WriteAsync(db => db.Execute(
            $"INSERT INTO analytics_event (at, name, ints, strings) VALUES (0, {new string('x', length)}, '', '')"));
    }
}
