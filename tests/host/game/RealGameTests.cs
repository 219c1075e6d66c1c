using System.Net;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Remoting;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Tests.Records;
using Cinderlot.Tests.Support;
using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Tarnel.Rpc.Payload;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Cinderlot.Host.Tests;

/// <summary>Tests the game's real rules and tables on a real host over TCP.</summary>
public sealed class RealGameTests : HostTest
{
    private readonly PausableRules rules = new();

    public RealGameTests()
    {
        foreach (string file in Directory.EnumerateFiles(new HostSettings().GameFiles))
            File.Copy(file, Path.Combine(Folder.GameFiles, Path.GetFileName(file)), overwrite: true);
        StartNewPlayers(onMap: false);
    }

    protected override IBackendServerFactory HostedRules => rules;

    [Fact]
    public async Task If_a_table_of_the_game_is_missing_the_program_exits_and_names_the_table()
    {
        File.Delete(Path.Combine(Folder.GameFiles, "SkillList.csv"));
        using HostProcess host = StartProgram();

        Assert.Contains("SkillList.csv", (await Assert.ThrowsAsync<InvalidOperationException>(host.ReadyAsync)).Message);
        Assert.Equal(1, await host.ExitCodeAsync());
    }

    [Fact]
    public async Task A_name_with_a_forbidden_word_is_rejected_for_new_and_existing_players()
    {
        const string Name = "Moderator_7";
        (HostClient player, GameClientSession game) = await LoginAsync();
        await game.SnapshotAsync();

        RegisterResponse answer = await (await ConnectAsync()).RegisterAsync(new RegisterRequest(Name, HostClient.Device));
        Assert.Equal(RegisterStatus.RegisterNicknameDoesntMatchPattern, answer.Status);
        await Assert.ThrowsAsync<RemotingException>(() => game.ExecuteAsync<string, bool>(nameof(Calls.RenamePlayer), Name));
        await player.Closed;
        Assert.Equal("Tester", Query("SELECT nickname FROM player"));
    }

    [Fact]
    public async Task Guessing_promo_codes_is_limited_for_each_player_and_each_IP_address()
    {
        (HostClient guesser, GameClientSession game) = await LoginAsync();
        await game.SnapshotAsync();
        for (int i = 0; i < 5; i++) Assert.Equal(PromocodeResponseStatus.NotExist, await game.ApplyAsync($"GUESS{i}"));
        await guesser.CloseSessionAsync();
        game = (await LoginAsync(guesser.Account)).Game;
        await game.SnapshotAsync();
        Assert.Equal(PromocodeResponseStatus.NotAvailable, await game.ApplyAsync("NOTLATE"));

        Assert.Equal(PromocodeResponseStatus.Success, await GuessAsNewPlayerAsync(wrong: 0));
        for (int i = 0; i < 9; i++) await GuessAsNewPlayerAsync(wrong: 5);
        Assert.Equal(PromocodeResponseStatus.NotAvailable, await GuessAsNewPlayerAsync(wrong: 0));

        async Task<PromocodeResponseStatus> GuessAsNewPlayerAsync(int wrong)
        {
            GameClientSession newPlayer = (await LoginAsync()).Game;
            await newPlayer.SnapshotAsync();
            for (int i = 0; i < wrong; i++) await newPlayer.ApplyAsync($"GUESS{i}");
            return await newPlayer.ApplyAsync("NOTLATE");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_new_player_has_the_same_data_after_the_next_login(bool startsOnMap)
    {
        StartNewPlayers(startsOnMap);
        (HostClient client, GameClientSession game) = await LoginAsync();
        PlayerInitData first = await game.SnapshotAsync();
        await game.ExecuteAsync(nameof(Calls.ApplyPromocode), "NOTLATE");
        await client.CloseSessionAsync();

        PlayerInitData second = await (await LoginAsync(client.Account)).Game.SnapshotAsync();

        Assert.Equal((true, false), (first.NewPlayer, second.NewPlayer));
        Assert.Equal(startsOnMap, second.Map.OnMap);
        Assert.True(Hard(second) > Hard(first));
        Assert.All(
            new Func<PlayerInitData, IMessage>[]
            {
                all => all.Map, all => all.GarageManagerData, all => all.HeroesContainerData, all => all.Shop.SoftCommonStock,
                all => all.Avanpost, all => all.ManorData, all => all.Workshop, all => all.TavernData, all => all.TutorialsResponse,
                all => all.Downtown,
            },
            part => RecordAssert.Same(part(first), part(second)));
        Assert.Equal($"{VersionProvider.Newest}", Query("SELECT data_version FROM player"));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public async Task A_second_snapshot_contains_all_changes_since_the_first_one()
    {
        (_, GameClientSession game) = await LoginAsync();
        await game.SnapshotAsync();
        await game.ExecuteAsync(nameof(Calls.ApplyPromocode), "NOTLATE");
        await game.ExecuteAsync<DestroyItemRequest, DestroyItemResponse>(nameof(Calls.DestroyItem), new(itemId: 1));

        PlayerInitData again = await game.SnapshotAsync();

        Assert.NotEqual(0, Hard(again));
        Assert.DoesNotContain("mod_random_common", again.Inventory.ToString());
    }

    [Fact]
    public async Task A_player_whose_connection_is_lost_during_a_call_is_saved_after_the_call()
    {
        (HostClient client, GameClientSession game) = await LoginAsync();
        PlayerInitData snapshot = await game.SnapshotAsync();
        TaskCompletionSource searching = new(), cut = new();
        rules.OnSearch = () =>
        {
            searching.TrySetResult();
            return cut.Task;
        };

        Task call = StartPvpAsync(game, snapshot);
        await searching.Task;
        client.CloseConnection();
        await Assert.ThrowsAsync<RemotingException>(() => call);
        cut.SetResult();

        Assert.NotNull((await (await LoginAsync(client.Account)).Game.SnapshotAsync()).BattleInitData);
    }

    [Fact]
    public async Task The_result_of_an_arena_battle_is_not_lost_when_the_host_is_killed()
    {
        Credentials account;
        bool won;
        using (HostProcess doomed = StartProgram())
        {
            IPEndPoint address = await doomed.ReadyAsync();
            using HostClient client = await (await HostClient.ConnectAsync(address, GameClientSession.Configure())).PlayAsync();
            GameClientSession game = client.GetSession<GameClientSession>()!;
            PlayerInitData snapshot = await game.SnapshotAsync();
            StartPvpResponse start = await StartPvpAsync(game, snapshot);
            BotBattle battle = new BattleBot(snapshot).CreateBattle(start.BattleInitData, snapshot.HeroesContainerData.Heroes);
            won = await battle.FightAsync(turn => game.ExecuteAsync(nameof(Calls.BattleTurn), turn));
            await game.ExecuteAsync(nameof(Calls.ArenaBattleEnd), won);
            account = client.Account;
            doomed.Process.Kill();
        }

        PlayerInitData after = await (await LoginAsync(account)).Game.SnapshotAsync();

        Assert.Equal(1L, Query("SELECT count(*) FROM public_profile"));
        Assert.Equal((false, null), (after.NewPlayer, after.BattleInitData));
        Assert.Equal(won, after.Currencies.Currencies.GetValueOrDefault((int)CurrencyEnum.VictoryToken) > 0);
    }

    [Fact]
    public async Task Players_with_records_of_all_versions_can_log_in_and_continue()
    {
        IStuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(Folder.GameFiles));
        var fullRecord = FullRecord.Create(stuff, Time);
        IEnumerable<(int, IMessage)> records = SavedVersions.All.Select(version => (version, OldRecord.Of(fullRecord, version, stuff)))
            .Append((SavedVersions.Withdrawn, WithCostOfLevels(OldRecord.Of(fullRecord, 20, stuff))));
        foreach ((int version, IMessage record) in records)
        {
            (HostClient registered, _) = await LoginAsync();
            await registered.CloseSessionAsync();
            Query(
                "UPDATE player SET data = $0, data_version = $1 WHERE player_id = $2",
                record.ToByteArray(), $"1.{version}", registered.Account.Id);

            (HostClient client, GameClientSession game) = await LoginAsync(registered.Account);
            PlayerInitData before = await game.SnapshotAsync();
            await game.ExecuteAsync<ExpandInventoryResponse>(nameof(Calls.ExpandGeneralInventory));
            await client.CloseSessionAsync();
            PlayerInitData after = await (await LoginAsync(client.Account)).Game.SnapshotAsync();

            Assert.Equal(fullRecord.Heroes.Select(hero => hero.Name), after.HeroesContainerData.Heroes.Select(hero => hero.Name));
            Assert.True(Hard(after) < Hard(before));
            Assert.Equal(version >= 8, after.BattleInitData is not null);
            Assert.Equal($"{VersionProvider.Newest}", Query("SELECT data_version FROM player WHERE player_id = $0", client.Account.Id));
        }

        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData("1.20", null, true)]
    [InlineData("1.20", "", true)] // the record can be loaded, but contains an invalid number of outpost refreshes
    [InlineData("1.20", "99.0", false)] // no older record is needed, because a newer version of the game can load this one
    [InlineData("1.99", null, false)]
    public async Task A_player_continues_from_the_previous_record_if_the_game_cannot_use_the_newest_one(
        string version, string? libVersion, bool usesPreviousRecord)
    {
        IStuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(Folder.GameFiles));
        var impossible = FullRecord.Create(stuff, Time);
        impossible.Avanpost.ForceRefreshCounter = -1;
        impossible.LibVersion = libVersion ?? "";
        byte[] record = libVersion is null ? [0xFF] : OldRecord.Of(impossible, 20, stuff).ToByteArray();
        (HostClient client, GameClientSession game) = await LoginAsync();
        await game.SnapshotAsync();
        await client.CloseSessionAsync();
        (client, game) = await LoginAsync(client.Account);
        int before = Hard(await game.SnapshotAsync());
        await game.ExecuteAsync(nameof(Calls.ApplyPromocode), "NOTLATE");
        await client.CloseSessionAsync();
        Query("UPDATE player SET data = $0, data_version = $1, digest = NULL", record, version);
        // Sets the withdrawn version number, as in some older databases.
        Query($"UPDATE player_previous SET data_version = '1.{SavedVersions.Withdrawn}', digest = NULL");

        (client, game) = await LoginAsync(client.Account);
        if (usesPreviousRecord) Assert.Equal(before, Hard(await game.SnapshotAsync()));
        else await Assert.ThrowsAsync<RemotingException>(game.SnapshotAsync);
        client.CloseConnection();
        await StopAsync();

        Assert.Equal(usesPreviousRecord ? 1 : 0, Log.Errors.Count(line => line.Contains("continues with")));
        Assert.Equal(usesPreviousRecord ? 1L : 0L, Query("SELECT count(*) FROM player_previous WHERE refused AND data = $0", record));
        Assert.Equal(usesPreviousRecord ? 0L : 1L, Query("SELECT count(*) FROM player WHERE data = $0", record));
    }

    /// <summary>Adds field 21 to each hero, as in the records of the withdrawn version 1.21. Its value is 10,000.</summary>
    private static Save.V20.Player WithCostOfLevels(IMessage version20)
    {
        var record = (Save.V20.Player)version20;
        foreach (Save.V16.Hero hero in (IEnumerable<Save.V16.Hero>)
            [
                .. record.Heroes, .. record.Garage.Cars.SelectMany(car => car.ReservedHeroes),
                .. record.Hospital.HeroesWaiting, .. record.Hospital.HeroesHealing.Select(patient => patient.Hero),
            ])
            hero.MergeFrom([0xA8, 0x01, 0x90, 0x4E]);
        return record;
    }

    private static int Hard(PlayerInitData snapshot) => snapshot.Currencies.Currencies[(int)CurrencyEnum.Hard];

    private static Task<StartPvpResponse> StartPvpAsync(GameClientSession game, PlayerInitData snapshot) =>
        game.ExecuteAsync<StartPvpRequest, StartPvpResponse>(
            nameof(Calls.StartPvp), new BattleBot(snapshot).PvpRequest([.. snapshot.HeroesContainerData.Heroes.Take(4)]));

    private HostProcess StartProgram() => new(Folder, "--rules", new HostSettings().Rules);

    private void StartNewPlayers(bool onMap)
    {
        string table = Path.Combine(Folder.GameFiles, "ABTesting.csv");
        (int map, int town) = onMap ? (1, 0) : (0, 1);
        string groups = Regex.Replace(File.ReadAllText(table), @"ftue_new,\d", $"ftue_new,{map}");
        File.WriteAllText(table, Regex.Replace(groups, @"ftue_town,\d", $"ftue_town,{town}"));
    }

    private async Task<(HostClient Client, GameClientSession Game)> LoginAsync(Credentials? account = null)
    {
        HostClient client = await (await ConnectAsync(GameClientSession.Configure())).PlayAsync(account);
        return (client, client.GetSession<GameClientSession>()!);
    }

    private object? Query(string sql, params object[] values)
    {
        using SqliteConnection records = OpenRecords();
        using SqliteCommand command = records.CreateCommand();
        command.CommandText = sql;
        command.Parameters.AddRange(values.Select((value, index) => new SqliteParameter($"${index}", value)));
        return command.ExecuteScalar();
    }
}
