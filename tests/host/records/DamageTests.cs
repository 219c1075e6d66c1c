using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>What disks do to the records, between two starts and under an open host.</summary>
public sealed class DamageTests : RecordsTest
{
    public enum Damage
    {
        TornRecord,
        TimeBecomesFraction,
        TimeBecomesNull,
        VersionBecomesBytes,
    }

    private const int Sector = 512;

    [Fact]
    public async Task A_bad_sector_costs_nobody_more_than_what_it_held()
    {
        Credentials account = await SaveAsync("yesterday's"), leaver = await SaveAsync("deleted"), cheat = await SaveAsync("gains");
        byte[] copy = File.ReadAllBytes(RecordsFile + ".copy");
        await SaveAsync("today's", account);
        Credentials newcomer = await SaveAsync("first day's");
        using (var database = new Database(Folder.Data))
        {
            var store = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
            await store.DeleteAsync(leaver.Id);
            await store.BlockAsync(cheat.Id);
        }

        byte[] sound = File.ReadAllBytes(RecordsFile);

        string[][] found = await Task.WhenAll(Enumerable.Range(0, sound.Length / Sector).Select(sector => Task.Run(() =>
        {
            string place = Directory.CreateDirectory(Path.Combine(Folder.Root, $"{sector}")).FullName;
            File.WriteAllBytes(FileIn(place) + ".copy", copy);
            byte[] damaged = [.. sound];
            damaged.AsSpan(sector * Sector, Sector).Clear();
            File.WriteAllBytes(FileIn(place), damaged);
            return (string[])[Find(account, place), Find(newcomer, place), Find(leaver, place), Find(cheat, place)];
        })));

        Assert.Empty(found.Select(records => records[0]).Distinct().Except(["today's", "yesterday's"]));

        // Only the record's own sectors, and the page that leads to them.
        Assert.InRange(found.Count(records => records[0] == "yesterday's"), 1, (RecordSize + Page) / Sector);
        Assert.DoesNotContain("WrongCredentials", found.Select(records => records[1]));

        Assert.All(found, records => Assert.Equal("WrongCredentials", records[2]));

        // Where the accounts themselves are torn, nothing says who was blocked.
        Assert.InRange(found.Count(records => records[3] != "Blocked"), 1, Page / Sector);
    }

    [Fact]
    public async Task Records_without_a_first_page_or_a_copy_are_found_also_after_they_were_written_anew()
    {
        Credentials account = await SaveAsync("all");
        using (var database = new Database(Folder.Data)) database.Read(db => db.Execute($"VACUUM"));
        File.Delete(RecordsFile + ".copy");
        RuinPage(1);

        Assert.Equal("all", Find(account));
    }

    [Fact]
    public void When_the_disk_refuses_more_than_the_first_page_all_that_it_still_gives_is_copied()
    {
        using var torn = new TornStream([.. Enumerable.Range(0, 4 * Page).Select(place => (byte)(place / Page))], lost: 2);
        using var copy = new MemoryStream();

        FirstPage.CopyOthers(torn, copy);

        Assert.Equal([1, 0, 3], copy.ToArray().Chunk(Page).Select(page => page[^1]));
    }

    [Theory]
    [InlineData(Damage.TornRecord, 1)]
    [InlineData(Damage.TornRecord, 4)]
    [InlineData(Damage.TornRecord, 1, 1)]
    [InlineData(Damage.TornRecord, 4, 1)]
    [InlineData(Damage.TornRecord, 1, 1, false)]
    [InlineData(Damage.TornRecord, 4, 2, false)]
    [InlineData(Damage.TimeBecomesFraction, 1)]
    [InlineData(Damage.TimeBecomesFraction, 4)]
    [InlineData(Damage.TimeBecomesFraction, 1, 1)]
    [InlineData(Damage.TimeBecomesNull, 1)]
    [InlineData(Damage.TimeBecomesNull, 1, 1)]
    [InlineData(Damage.VersionBecomesBytes, 1)]
    [InlineData(Damage.VersionBecomesBytes, 4)]
    public async Task Damage_to_one_player_costs_no_other_anything(Damage damage, int victim, int version = 2, bool hasCopy = true)
    {
        const int InCopy = 3, All = 6;
        List<Credentials> accounts = [];
        for (int i = 0; i < InCopy; i++) accounts.Add(await SaveAsync(Fill('a', i), nickname: $"Nance{i}"));
        byte[] copy = File.ReadAllBytes(RecordsFile + ".copy");
        for (int i = 0; i < All; i++)
        {
            if (i < InCopy) await SaveAsync(Fill('A', i), accounts[i]);
            else accounts.Add(await SaveAsync(Fill('A', i), nickname: $"Nance{i}"));
        }

        if (version == 1) ReturnToFirstVersion();
        File.WriteAllBytes(RecordsFile + ".copy", copy);
        if (!hasCopy) File.Delete(RecordsFile + ".copy");
        byte[] records = File.ReadAllBytes(RecordsFile);
        Assert.True(Strike(records, damage, victim));
        File.WriteAllBytes(RecordsFile, records);

        using var database = new Database(Folder.Data);
        var store = new AccountStore(database, new FakeTimeProvider(DateTimeOffset.UtcNow.AddDays(2)), uniqueNicknames: false);
        await store.DeleteUnusedAsync(except: _ => false);
        Assert.All(accounts, account => Assert.Equal(PlayerLoadStatus.Ok, store.Check(account)));
        PlayerRow[] found = [.. accounts.Select(account => new PlayerStore(database).Load(account.Id))];
        Assert.Equal(Enumerable.Range(0, All).Select(i => $"Nance{i}"), found.Select(player => player.Nickname));
        Assert.Equal(
            Enumerable.Range(0, All).Select(i => i != victim ? Fill('A', i) : i < InCopy ? Fill('a', i) : ""),
            found.Select(player => Encoding.UTF8.GetString(player.Data ?? [])));
        Assert.Equal(victim < InCopy, database.Rescue!.IsRestored);
        Assert.True(File.Exists(database.Rescue.DamagedFile));

        static string Fill(char first, int player) => new((char)(first + player), RecordSize);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task What_the_rules_have_refused_is_still_known_as_such_after_a_rescue_and_comes_back_last(bool isInCopy)
    {
        Credentials account = await SaveAsync("sound");
        await SaveAsync("refused", account);
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            byte[] record = Encoding.UTF8.GetBytes(new string('A', RecordSize));
            DateTime now = TimeProvider.System.GetUtcNow().UtcDateTime;
            await players.SaveAsync(players.Load(account.Id) with { Data = record, LastUpdate = now, ReplacesRefused = true }, () => { });
            if (isInCopy) File.Copy(RecordsFile + ".copy", RecordsFile + ".kept");
        }

        File.Delete(RecordsFile + ".copy");
        if (isInCopy) File.Move(RecordsFile + ".kept", RecordsFile + ".copy");
        byte[] records = File.ReadAllBytes(RecordsFile);
        Assert.True(Strike(records, Damage.TornRecord, player: 0));
        File.WriteAllBytes(RecordsFile, records);

        Assert.Equal("sound", Find(account));
        using var rescued = new Database(Folder.Data);
        Assert.Equal(1, rescued.Read(db => db.Number($"SELECT count(*) FROM player_previous WHERE refused")));
    }

    [Fact]
    public async Task Whose_record_is_torn_while_he_plays_is_saved_all_the_same()
    {
        Credentials account = await SaveAsync(new string('A', RecordSize));
        using (var database = new Database(Folder.Data))
        {
            byte[] records = File.ReadAllBytes(RecordsFile);
            Assert.True(Strike(records, Damage.TornRecord, player: 0));
            using (var file = new FileStream(RecordsFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite)) file.Write(records);
            var played = new PlayerRow(account.Id, "Nance", Email: null, DateTime.UtcNow, DateTime.UtcNow, new(1, 20), "new"u8.ToArray());
            await new PlayerStore(database).SaveAsync(played, () => { });
            Assert.NotNull(database.Rescue);
        }

        Assert.Equal("new", Find(account));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_bad_sector_under_the_running_host_keeps_nobody_out_nor_from_being_saved(bool isPlaying)
    {
        Credentials[] accounts = [await SaveAsync("first"), await SaveAsync("second")];
        using (var database = new Database(Folder.Data))
            foreach (Credentials account in accounts) await PlayAsync(database, account);
        byte[] sound = File.ReadAllBytes(RecordsFile);

        // Long records have tests of their own.
        var sectors = Enumerable.Range(0, sound.Length / Sector)
            .Where(sector => sound.AsSpan(sector * Sector, Sector).ContainsAnyExcept((byte)0, (byte)'.'));
        string[][] found = await Task.WhenAll(sectors.Select(sector => Task.Run(async () =>
        {
            string place = Directory.CreateDirectory(Path.Combine(Folder.Root, $"{sector}")).FullName;
            File.WriteAllBytes(FileIn(place), sound);
            File.WriteAllBytes(FileIn(place) + ".copy", sound);
            using var database = new Database(place);
            var players = new PlayerStore(database);
            PlayerRow player = players.Load(accounts[0].Id);
            Strike(place, sector * Sector, new byte[Sector]);
            if (isPlaying) await players.SaveAsync(player with { Data = "played"u8.ToArray() }, () => { });
            return (string[])[await PlayAsync(database, accounts[0]), await PlayAsync(database, accounts[1])];
        })));

        Assert.All(found, players => Assert.Equal([isPlaying ? "played" : "first", "second"], players));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // in the index by which rivals find him
    public async Task One_wrong_bit_under_the_running_host_costs_nobody_his_standing(bool isInProfile)
    {
        const int Rank = 0x11223344;
        Credentials account = await SaveAsync("all");
        using (var database = new Database(Folder.Data)) await PlayAsync(database, account, Rank);
        byte[] records = File.ReadAllBytes(RecordsFile);
        byte[] rank = [0x11, 0x22, 0x33, 0x44];
        int place = isInProfile ? records.AsSpan().IndexOf(rank) : records.AsSpan().LastIndexOf(rank);

        using var running = new Database(Folder.Data);
        Strike(Folder.Data, place, [0x10]);
        Assert.Equal(Rank, new ProfileStore(running, TimeProvider.System).Load(account.Id).Single().Index.ReadOnlyIndexInt[1]);
        Assert.Equal("all", await PlayAsync(running, account));
        Assert.NotNull(running.Rescue);
    }

    [Fact]
    public async Task The_newest_sound_record_comes_back_also_after_an_evening_with_a_clock_that_was_ahead()
    {
        Credentials account = await SaveAsync("old", clock: TimeSpan.FromDays(-1));
        await SaveAsync("ahead", account, clock: TimeSpan.FromDays(7));
        await SaveAsync("later", account);
        await SaveAsync(new string('A', RecordSize), account);
        File.Delete(RecordsFile + ".copy");
        byte[] records = File.ReadAllBytes(RecordsFile);
        Assert.True(Strike(records, Damage.TornRecord, player: 0));
        File.WriteAllBytes(RecordsFile, records);

        Assert.Equal("later", Find(account));
    }

    [Fact]
    public async Task A_damaged_record_never_takes_the_place_of_the_good_copy()
    {
        Credentials account = await SaveAsync("all");
        using (var database = new Database(Folder.Data))
            await database.WriteAsync(db => db.Execute($"UPDATE player SET data = zeroblob(9)"));

        Assert.Equal("all", Find(account));
    }

    [Fact]
    public async Task What_a_full_disk_has_refused_is_kept_until_there_is_room()
    {
        Credentials account = await SaveAsync("small");
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            await database.WriteAsync(db => db.Execute($"PRAGMA max_page_count = 1"));
            PlayerRow large = players.Load(account.Id) with { Data = Encoding.UTF8.GetBytes(new string('x', 10 * RecordSize)) };
            await Assert.ThrowsAsync<SqliteException>(() => players.SaveAsync(large, () => { }));
            Assert.Same(large, players.Load(account.Id));

            await database.WriteAsync(db => db.Execute($"PRAGMA max_page_count = 100000"));
            await players.TrySaveAgainAsync(account.Id);
            Assert.Empty(players.Failures);
        }

        Assert.Equal(10 * RecordSize, Find(account).Length);
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData(Tokens, false)]
    [InlineData(Players, false)]
    [InlineData(null, true)]
    public async Task Tokens_still_go_with_the_sign_in_that_they_came_from_after_a_rescue_or_an_upgrade(int? torn, bool isOld)
    {
        var signIn = new ServiceCredentials(PlayerServiceType.ServiceTypeFacebook, "", "secret");
        Credentials account = await SaveAsync("all");
        Credentials restored;
        using (var database = new Database(Folder.Data))
        {
            BindingStore bindings = OpenBindings(database);
            await bindings.BindAsync(account, signIn, overwrite: false);
            restored = (await bindings.RestoreAsync(signIn)).Credentials;
        }

        File.Delete(RecordsFile + ".copy");
        if (isOld) ReturnToFirstVersion();
        if (torn is { } page) RuinPage(page);

        using var rescued = new Database(Folder.Data);
        var accounts = new AccountStore(rescued, TimeProvider.System, uniqueNicknames: false);
        Assert.Equal((torn is not null, PlayerLoadStatus.Ok), (rescued.Rescue is not null, accounts.Check(restored)));
        await OpenBindings(rescued).UnbindAsync(account, signIn.ServiceType);
        Assert.Equal((PlayerLoadStatus.Ok, PlayerLoadStatus.WrongCredentials), (accounts.Check(account), accounts.Check(restored)));

        static BindingStore OpenBindings(Database database) => new(
            database,
            new AccountStore(database, new FakeTimeProvider(DateTimeOffset.UtcNow.AddMinutes(1)), uniqueNicknames: false),
            new Dictionary<PlayerServiceType, IServiceVerifier> { [PlayerServiceType.ServiceTypeFacebook] = new LocalVerifier() });
    }

    /// <summary>Does to a file what a disk does to it.</summary>
    /// <returns>Whether there was anything of the player to be hit.</returns>
    private static bool Strike(Span<byte> records, Damage damage, int player)
    {
        byte letter = (byte)('A' + player);
        bool hasHit = false;
        for (int start = 0; start < records.Length; start += Page)
        {
            Span<byte> page = records.Slice(start, Page);
            if (damage == Damage.TornRecord)
            {
                // A page that a long record goes on in begins with the number of the next.
                if (page[4..].ContainsAnyExcept(letter)) continue;
                page[..Sector].Clear();
                hasHit = true;
                continue;
            }

            // The types of created, last_update and data_version, and somewhere behind them the nickname.
            ReadOnlySpan<byte> types = [6, 6, 21];
            int name = page.IndexOf(Encoding.UTF8.GetBytes($"Nance{player}"));
            int place = name < 0 ? -1 : page[..name].LastIndexOf(types);
            if (place < 0 || name - place > 16) continue;
            (int column, byte type) = damage switch
            {
                Damage.TimeBecomesFraction => (1, (byte)7),
                Damage.TimeBecomesNull => (1, (byte)0),
                _ => (2, (byte)20),
            };
            page[place + column] = type;
            hasHit = true;
        }

        return hasHit;
    }

    /// <summary>Changes the records under a running host, which finds nothing newer in its journal.</summary>
    private static void Strike(string place, int position, byte[] bytes)
    {
        using (SqliteConnection records = OpenByHand(place)) records.Execute($"PRAGMA wal_checkpoint(TRUNCATE)");
        using var file = new FileStream(FileIn(place), FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
        file.Position = position;
        file.Write(bytes);
    }

    /// <summary>Logs a player in and saves him with his profile, as a battle in the arena does.</summary>
    /// <returns>What he has found.</returns>
    private static async Task<string> PlayAsync(Database database, Credentials account, int rank = 7)
    {
        PlayerLoadStatus status = new AccountStore(database, TimeProvider.System, uniqueNicknames: false).Check(account);
        if (status != PlayerLoadStatus.Ok) return $"{status}";

        var players = new PlayerStore(database);
        PlayerRow player = players.Load(account.Id);
        await players.SaveAsync(player, () => { }, new(account.Id, 0, [1, rank], [5]));
        return Encoding.UTF8.GetString(player.Data ?? []).TrimEnd('.');
    }

    private sealed class TornStream(byte[] contents, int lost) : MemoryStream(contents)
    {
        public override int Read(Span<byte> buffer) => Position / Page == lost ? throw new IOException() : base.Read(buffer);
    }
}
