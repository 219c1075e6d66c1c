using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Cinderlot.Crowd;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Host.Tests;

/// <summary>Tests that attackers and modified clients can harm neither the host nor other players.</summary>
public class AbuseTests : HostTest
{
    private static readonly string LongText = new('x', 64);

    [Fact]
    public async Task A_client_that_sends_an_unexpected_message_type_is_disconnected_before_the_message_is_parsed()
    {
        HostClient normalPlayer = await PlayAsync();
        HostClient player = await PlayAsync();
        RpcTcpConfigurationClient configuration = HostClient.Configure().BuildPeerConfiguration();
        configuration.Serializer = ZelkorSerializer.For(GetType().Assembly);
        configuration.SessionFactory = new InlineSessionFactory(_ => throw new InvalidOperationException("The client was not rejected"));
        var unknownClient = new RpcTcpClient(configuration);
        unknownClient.Start();
        await unknownClient.OpenConnectionAsync((await HostAsync()).RpcEndPoint);

        await Assert.ThrowsAnyAsync<Exception>(() => player.Game.ExecuteAsync("Write", new Endpoint()));
        await Assert.ThrowsAnyAsync<Exception>(() => unknownClient.StartSessionWithAuth(new Endpoint()));

        unknownClient.Shutdown();
        await player.Closed;
        Assert.Equal(2, Log.Errors.Count(error => error.Contains("are not expected here")));
        Assert.Equal("", await normalPlayer.ReadAsync());
    }

    [Fact]
    public async Task A_client_that_keeps_sending_calls_although_its_queue_is_full_is_disconnected()
    {
        HostClient player = await PlayAsync();
        NotebookSession session = SessionOf(player);
        _ = player.Game.Send("WriteSlowly", "");
        await session.Paused.Task;

        // The host may disconnect the client before the last call, which then fails.
        for (int i = 0; i < 300; i++) _ = Record.ExceptionAsync(() => player.Game.Send("Write", "more"));

        Assert.Equal("Execution queue exceed it's limits", (await player.Closed)?.Message);
        session.Resumed.SetResult();
    }

    [Fact]
    public async Task A_client_that_does_not_acknowledge_pushes_is_disconnected()
    {
        Settings.CallSize = 64 * 1024;
        HostClient normalPlayer = await PlayAsync();
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.SessionFactory = new UnresponsiveSession.Factory();
        HostClient unresponsive = await (await ConnectAsync(configuration)).PlayAsync();

        _ = unresponsive.GetSession<UnresponsiveSession>()!.Send("Count", 400);
        await normalPlayer.Game.ExecuteAsync("Count", 100);

        await unresponsive.Closed.WaitAsync(TimeSpan.FromMinutes(2));
        Assert.Equal("", await normalPlayer.ReadAsync());
    }

    [Fact]
    public async Task A_hundred_normal_players_can_share_one_IP_address()
    {
        string diary = new('d', 100_000); // more than ten times the size of the game's largest call
        await HostAsync();
        HostClient[] players = await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => PlayAsync()));
        await Task.WhenAll(players.Select(player => player.Game.ExecuteAsync("Write", diary)));
        Assert.Equal(diary, await players[^1].ReadAsync());
    }

    [Fact]
    public async Task Players_can_play_if_all_limits_have_the_highest_value()
    {
        (Settings.CallSize, Settings.Connections, Settings.ConnectionsPerAddress) = (int.MaxValue, int.MaxValue, int.MaxValue);
        (Settings.RegistrationsPerHour, Settings.AnalyticsSize) = (int.MaxValue, int.MaxValue);
        Assert.Equal("", await (await PlayAsync()).ReadAsync());
    }

    [Fact]
    public async Task The_limit_for_registrations_does_not_affect_existing_players()
    {
        Settings.RegistrationsPerHour = 3;
        HostClient known = await PlayAsync();
        HostClient flooder = await ConnectAsync();
        Assert.Equal(2, await CountRegisteredAsync());

        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(known.Account));
        Time.Advance(TimeSpan.FromHours(1));
        Assert.Equal(3, await CountRegisteredAsync());

        async Task<int> CountRegisteredAsync()
        {
            int count = 0;
            for (int i = 0; i < 5; i++)
                if ((await flooder.RegisterAsync(new("Flood", HostClient.Device))).Status == RegisterStatus.RegisterSuccess) count++;
            return count;
        }
    }

    [Fact]
    public async Task A_new_login_does_not_reset_the_limit_for_analytics_events()
    {
        Settings.AnalyticsPerMinute = 50;
        HostClient flooder = await PlayAsync();
        Assert.InRange(CountTaken(flooder), 40, 49);
        await flooder.CloseSessionAsync();
        await flooder.PlayAsync(flooder.Account);
        Assert.Equal(0, CountTaken(flooder));
        Assert.NotEqual(0, CountTaken(await PlayAsync())); // other players with the same IP address can still send events

        Time.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(50, CountTaken(flooder));

        int CountTaken(HostClient client) => Enumerable.Range(0, 100).Count(_ => Send(client, "flood"));
    }

    [Fact]
    public void All_addresses_of_an_IPv6_subnet_share_one_limit_for_analytics_events()
    {
        Settings.AnalyticsPerMinute = 1;
        using var stores = new Stores(Settings, Time, new Dictionary<PlayerServiceType, IServiceVerifier>());
        DateTime now = Time.GetUtcNow().UtcDateTime;

        Assert.Equal(10, Enumerable.Range(1, 20).Count(id => SendFrom($"2001:db8:1:2::{id}", id)));
        Assert.True(SendFrom("2001:db8:1:3::1", 21));

        bool SendFrom(string address, long id)
        {
            var player = new HostedPlayer(
                new PlayerRow(id, "Nance", null, now, now, new(0, 0), null), new(id, ""), HostClient.Device, stores, Time);
            return new DataLayer(player, address, stores, Time).SendAnalytics(new("flood")).Success;
        }
    }

    [Fact]
    public async Task The_oldest_analytics_events_are_deleted_if_there_are_too_many()
    {
        (Settings.AnalyticsSize, Settings.AnalyticsPerMinute) = (1, int.MaxValue);
        HostClient player = await PlayAsync();
        for (int i = 0; i < 3000; i++) Assert.True(Send(player, $"{i}"));
        await StopAsync();

        using var records = OpenRecords();
        Assert.InRange(records.Number($"SELECT sum(length(strings)) FROM analytics_event")!.Value, 100_000, 1024 * 1024);
        Assert.Equal(1, records.Number($"SELECT count(*) FROM analytics_event WHERE name = '2999'"));
        Assert.Equal(0, records.Number($"SELECT count(*) FROM analytics_event WHERE name = '0'"));
    }

    [Theory]
    [InlineData(40, 256)] // the host was stopped until the events were too old
    [InlineData(0, 0)] // the operator has lowered the limit
    public async Task Many_analytics_events_are_not_deleted_in_a_single_transaction(int age, int limit)
    {
        Settings.AnalyticsSize = limit;
        using var stores = new Stores(Settings, Time, new Dictionary<PlayerServiceType, IServiceVerifier>());
        long player = (await stores.Accounts.RegisterAsync(new("Nance", HostClient.Device))).Credentials.Id;
        await stores.Database.WriteAsync(db => db.Execute($"""
            WITH RECURSIVE numbers AS (SELECT 1 AS n UNION ALL SELECT n + 1 FROM numbers WHERE n < 10000)
            INSERT INTO analytics_event (at, player_id, name, ints, strings)
                SELECT {Time.GetUtcNow().UtcDateTime.AddDays(-age)}, {player}, 'old', '', {new string('x', 200)} FROM numbers
            """));

        Assert.InRange(await FlushAsync(), 1000, 9000);
        await FlushAsync();
        Assert.Equal(0, await FlushAsync());

        async Task<long> FlushAsync()
        {
            stores.Analytics.Add(player, "", new("new"));
            await stores.Analytics.FlushAsync();
            return stores.Database.Read(db => db.Number($"SELECT count(*) FROM analytics_event WHERE name = 'old'"))!.Value;
        }
    }

    [Fact]
    public async Task A_flood_of_connections_neither_stops_the_host_nor_prevents_logins()
    {
        if (!OperatingSystem.IsLinux()) return;

        var certificate = new HostCertificate();
        using var host = new HostProcess(Folder, new HostLimits(Handles: 400, Cores: "0,1"), "--certificate", certificate.WriteTo(Folder));
        IPEndPoint rpc = await host.ReadyAsync();
        using var enough = new CancellationTokenSource();
        Task flood = ConnectionFlood.AttackAsync(
            [rpc, new(IPAddress.Loopback, host.WebAddress.Port)], ConnectionFlood.GreetAsync, () => new IPAddress([127, 0, 1, 1]),
            enough.Token);
        try
        {
            await Task.Delay(TimeSpan.FromSeconds(2));

            BackendConfigurationClient configuration = HostClient.Configure();
            configuration.Tls = certificate.Trust;
            using HostClient player = await (await HostClient.ConnectAsync(rpc, configuration)).PlayAsync();
            Assert.Equal("", await player.ReadAsync());
        }
        finally
        {
            // Ends the attack, which would otherwise continue in the next test whose host gets the same ports.
            enough.Cancel();
            await flood;
        }
    }

    [Fact]
    public async Task New_connections_do_not_interrupt_a_download()
    {
        Settings.Connections = 12; // enough for the download and the following requests, because a busy host closes connections late
        string more = RandomNumberGenerator.GetHexString(24_000_000); // more than the operating system buffers
        File.WriteAllText(Path.Combine(Folder.GameFiles, "LocalizationUI.csv"), more);
        Uri web = (await HostAsync()).WebAddress;
        using var http = new HttpClient();
        var service = new ZelkorService(new Credentials(1, null)) { SslEnabled = false, Domain = web.Authority };
        StorageFile file = (await service.GetFilesAllAsync()).Files.Single(file => file.Filename == "LocalizationUI.csv");

        using HttpResponseMessage download = await http.GetAsync(file.Url, HttpCompletionOption.ResponseHeadersRead);
        for (int i = 0; i < 10; i++) await http.GetStringAsync(new Uri(web, "/papers/privacy/English"));
        Socket[] silent = [.. Enumerable.Range(0, 20).Select(_ => new Socket(SocketType.Stream, ProtocolType.Tcp))];
        foreach (Socket socket in silent) await socket.ConnectAsync(IPAddress.Loopback, web.Port);

        Assert.Equal(file.Size, (await download.Content.ReadAsByteArrayAsync()).Length);
        Array.ForEach(silent, socket => socket.Dispose());
    }

    [Fact]
    public async Task Idle_connections_do_not_block_the_web_API()
    {
        Settings.Connections = 3;
        Uri web = (await HostAsync()).WebAddress;
        Socket[] silent = [.. Enumerable.Range(0, 10).Select(_ => new Socket(SocketType.Stream, ProtocolType.Tcp))];
        foreach (Socket socket in silent) await socket.ConnectAsync(IPAddress.Loopback, web.Port);

        using var http = new HttpClient();
        Assert.Contains("<!doctype html>", await http.GetStringAsync(new Uri(web, "/papers/privacy/English")));
        Array.ForEach(silent, socket => socket.Dispose());
    }

    [Fact]
    public async Task Idle_connections_do_not_prevent_logins_from_the_same_IP_address()
    {
        Settings.ConnectionsPerAddress = 3;
        HostClient playing = await PlayAsync();
        HostClient known = await PlayAsync();
        await known.CloseSessionAsync();
        for (int i = 0; i < 5; i++)
        {
            Time.Advance(TimeSpan.FromMinutes(1));
            await ConnectAsync();
        }

        Time.Advance(TimeSpan.FromMinutes(1));
        known = await PlayAsync(known.Account);
        Assert.Equal("", await known.ReadAsync());
        Assert.Equal("", await playing.ReadAsync());
    }

    [Fact]
    public async Task Other_users_of_the_computer_cannot_read_the_records()
    {
        if (OperatingSystem.IsWindows()) return;

        Directory.CreateDirectory(Folder.Data, (UnixFileMode)0b111_101_101);
        await HostAsync();
        Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(Folder.Data));
    }

    [Fact]
    public async Task A_client_cannot_fill_the_disk_with_log_messages()
    {
        using var host = new HostProcess(Folder, "--log-size", "2");
        using HostClient player = await (await HostClient.ConnectAsync(await host.ReadyAsync())).PlayAsync();
        for (int i = 0; i < 5; i++) await Assert.ThrowsAnyAsync<Exception>(() => player.Game.ExecuteAsync("Fail"));
        await Assert.ThrowsAnyAsync<Exception>(() => player.Game.ExecuteAsync(new string('x', 100_000)));

        host.Process.StandardInput.Close();
        Assert.InRange((await host.Process.StandardOutput.ReadToEndAsync()).Length, 500, 2500);
    }

    private bool Send(HostClient client, string name)
    {
        var sent = new AnalyticsEvent(name);
        for (int i = 0; i < 16; i++) sent.AddParameter(LongText);
        return SessionOf(client).Context.DataLayer.SendAnalytics(sent).Success;
    }

    private sealed class UnresponsiveSession(SessionCreationContext context) : BackendSessionClient(context)
    {
        [RemotingMethod]
        private Task Counted(Endpoint message) => Task.Delay(Timeout.Infinite);

        public sealed class Factory : IClientSessionFactory
        {
            public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
                Task.FromResult<BackendSessionClient>(new UnresponsiveSession(context));
        }
    }
}
