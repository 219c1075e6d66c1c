using System.Threading.Channels;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Backend;
using StringValue = Google.Protobuf.WellKnownTypes.StringValue;

namespace Cinderlot.Host.Tests;

public class SessionTests : HostTest
{
    [Fact]
    public async Task A_player_is_saved_when_the_connection_is_lost()
    {
        HostClient client = await PlayAsync();
        Assert.True(SessionOf(client).Player.IsDataEmpty);
        await client.Game.ExecuteAsync("Write", "dust");
        SessionOf(client).Player.Nickname = "Renamed";
        client.CloseConnection();

        HostClient again = await PlayAsync(client.Account);

        Assert.Equal("dust", await again.ReadAsync());
        Assert.Equal(("Renamed", new Version(1, 20)), (SessionOf(again).Player.Nickname, SessionOf(again).Player.DataVersion));
    }

    [Theory]
    [InlineData(1, 1L)]
    [InlineData(9, 0L)] // more entries than a profile can have
    public async Task A_record_and_its_profile_are_saved_together_or_not_at_all(int indexEntries, long found)
    {
        IPlayer player = SessionOf(await PlayAsync()).Player;
        player.WriteObjectData(new StringValue { Value = "a won battle" });

        await Record.ExceptionAsync(() => player.SaveAsync(Rank(indexEntries)));

        using SqliteConnection records = OpenRecords();
        Assert.Equal(found, records.Number($"SELECT count(*) FROM player WHERE data IS NOT NULL"));
        Assert.Equal(found, records.Number($"SELECT count(*) FROM public_profile"));
    }

    [Fact]
    public async Task After_a_failed_save_the_next_login_gets_the_unsaved_record_and_profile()
    {
        HostClient client = await PlayAsync();
        NotebookSession refused = SessionOf(client);
        refused.Player.WriteObjectData(new StringValue { Value = "a won battle" });
        using (var records = OpenRecords())
        using (records.BeginTransaction())
            await Assert.ThrowsAsync<SqliteException>(() => refused.Player.SaveAsync(Rank(indexEntries: 3)));
        refused.SaveFailure = new InvalidDataException(); // prevents the save at the end of the session

        client = await PlayAsync(client.Account);
        Assert.Equal("a won battle", await client.ReadAsync());
        Assert.Equal(3, SessionOf(client).Player.PublicProfiles[0].Index.ReadOnlyIndexInt.Count);

        await SessionOf(client).Save("one more");
        using SqliteConnection disk = OpenRecords();
        Assert.Equal(3, disk.Number($"SELECT index_count FROM public_profile"));
    }

    [Fact]
    public async Task A_second_login_of_a_player_waits_until_the_data_of_the_first_session_is_saved()
    {
        HostClient first = await PlayAsync();
        NotebookSession firstSession = SessionOf(first);
        Task running = first.Game.ExecuteAsync("WriteSlowly", "late");
        await firstSession.Paused.Task;

        Task<HostClient> second = PlayAsync(first.Account);
        Assert.Equal(ConnectionErrorReason.ConnectionErrorAnotherLogin, await ReasonAsync(first));
        await Assert.ThrowsAsync<RemotingException>(() => running);
        firstSession.Resumed.SetResult();

        Assert.Equal("late", await (await second).ReadAsync());
        Assert.Equal(1, firstSession.Saves);

        // A late save of the closed first session fails. The host must not keep its data to save it again, because the second session may
        // have newer data.
        using (var records = OpenRecords())
        using (records.BeginTransaction())
            await Assert.ThrowsAsync<ObjectDisposedException>(firstSession.Player.SaveAsync);
        Assert.Null((await HostAsync()).SaveFailure);
    }

    [Fact]
    public async Task A_failed_call_closes_only_its_own_connection()
    {
        HostClient failing = await PlayAsync();
        HostClient other = await PlayAsync();
        await failing.Game.ExecuteAsync("Write", "kept");

        var error = await Assert.ThrowsAsync<RemotingException>(() => failing.Game.ExecuteAsync("Fail"));

        Assert.Equal(("This method always fails", typeof(InvalidDataException).FullName), (error.Message, error.InnerExceptionType));
        Assert.Same(error, await failing.Closed);
        Assert.Equal("", await other.ReadAsync());
        Assert.Equal("kept", await (await PlayAsync(failing.Account)).ReadAsync());
    }

    [Fact]
    public async Task One_way_calls_run_in_the_order_in_which_they_were_sent()
    {
        HostClient client = await PlayAsync();
        Task running = client.Game.ExecuteAsync("WriteSlowly", "");
        string[] words = [.. Enumerable.Range(0, 100).Select(number => $"{number} ")];

        await Task.WhenAll(words.Select(word => client.Game.Send("Write", word)));
        SessionOf(client).Resumed.SetResult();
        await running;

        Assert.Equal(string.Concat(words), await client.ReadAsync());
    }

    [Fact]
    public async Task A_slow_client_receives_many_pushes_completely_and_in_order()
    {
        HostClient client = await PlayAsync();
        HostClient.GameSession game = client.Game;

        await game.ExecuteAsync("Count", 100);

        for (int number = 0; number < 100; number++) Assert.Equal(number, await game.Numbers.Reader.ReadAsync());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(20)] // more pushes than the host sends without an acknowledgement
    public async Task Each_response_arrives_after_the_pushes_of_its_call_and_before_those_of_the_next_call(int pushesACall)
    {
        HostClient.GameSession game = (await PlayAsync()).Game;
        var seen = Channel.CreateUnbounded<int>();
        var options = new ExecutionOptions { OnAnswer = _ => seen.Writer.TryWrite(game.Numbers.Reader.Count) };

        await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => game.ExecuteAsync("Count", pushesACall, options)));

        for (int call = 1; call <= 10; call++) Assert.Equal(call * pushesACall, await seen.Reader.ReadAsync());
    }

    [Fact]
    public async Task No_push_arrives_after_a_logout()
    {
        HostClient client = await PlayAsync();
        await client.Game.ExecuteAsync("Count", 20);

        await client.CloseSessionAsync();

        Assert.Equal(AccountDeletionStatus.DeleteSuccess, await client.DeleteAccount(client.Account));
    }

    [Fact]
    public async Task During_maintenance_players_are_disconnected_and_cannot_log_in()
    {
        Settings.MaintenanceSince = Time.GetUtcNow().AddHours(1);
        Settings.MaintenanceUntil = Time.GetUtcNow().AddHours(2);
        HostClient client = await PlayAsync();

        Time.Advance(TimeSpan.FromHours(1.5));
        Assert.Equal(ConnectionErrorReason.ConnectionErrorServerStopped, await ReasonAsync(client));
        Assert.Equal(PlayerLoadStatus.Error, await TryLoginAsync(client.Account));

        Time.Advance(TimeSpan.FromHours(1));
        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(client.Account));
    }

    [Fact]
    public async Task A_save_succeeds_after_another_program_has_locked_the_records_for_a_moment()
    {
        HostClient client = await PlayAsync();
        NotebookSession session = SessionOf(client);
        Task save;
        using (var records = OpenRecords())
        using (records.BeginTransaction())
        {
            save = session.Save("patient");
            // Blocks the database for longer than one attempt to save. Task.Delay could take longer than all three attempts if the thread
            // pool is busy.
            Thread.Sleep(1300);
        }

        await save;
        Assert.Equal(1, session.Saves);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task After_a_failed_save_the_host_reports_the_error_until_the_player_is_saved(bool leaves)
    {
        HostClient client = await PlayAsync();
        LocalBackend backend = await HostAsync();
        SessionOf(client).SaveFailure = new InvalidDataException();
        await (leaves ? client.CloseSessionAsync() : client.ReadAsync());

        await SessionOf(await PlayAsync()).Save("another's");
        Assert.IsType<InvalidDataException>(backend.SaveFailure);

        await SessionOf(await PlayAsync(client.Account)).Save("kept");
        Assert.Null(backend.SaveFailure);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_failed_save_is_retried_even_if_the_player_has_left(bool atStop)
    {
        HostClient client = await PlayAsync();
        LocalBackend backend = await HostAsync();
        await client.Game.ExecuteAsync("Write", "kept");
        using (var records = OpenRecords())
        using (records.BeginTransaction())
        {
            await client.CloseSessionAsync();
            Assert.IsType<SqliteException>(backend.SaveFailure);
        }

        if (atStop) await StopAsync();
        while (backend.SaveFailure is not null) await Task.Delay(50);

        using SqliteConnection disk = OpenRecords();
        Assert.Equal("kept".Length + 2, disk.Number($"SELECT length(data) FROM player"));
    }

    [Fact]
    public async Task The_host_keeps_three_recent_saves_and_the_last_save_of_each_of_the_three_days_before()
    {
        HostClient client = await PlayAsync();
        for (int day = 1; day <= 5; day++)
        {
            for (int hour = 1; hour <= 5; hour++)
            {
                await client.Game.ExecuteAsync("Save", new string('x', 10 * day + hour));
                // Saves again immediately. The host must not keep both records as older saves, because less than 30 minutes lie between
                // them.
                await client.Game.ExecuteAsync("Save", new string('x', 10 * day + hour));
                Time.Advance(TimeSpan.FromHours(1));
            }

            Time.Advance(TimeSpan.FromHours(24 - 5));
        }

        using var records = OpenRecords();
        var lengths = records.Query($"SELECT length(data) - 2 FROM player_previous ORDER BY id", row => row.GetInt32(0));
        Assert.Equal([25, 35, 45, 53, 54, 55], lengths);
    }

    private static PlayerPublicProfileChange<StringValue> Rank(int indexEntries)
    {
        var rank = new PlayerPublicProfileChange<StringValue>(0, new());
        rank.Index.IndexInt.AddRange(new int[indexEntries]);
        return rank;
    }
}
