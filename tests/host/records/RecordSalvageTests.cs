using System.Globalization;
using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>
/// Tests which data can be recovered if both the database and its copy are damaged, or if a damaged database has no copy.
/// </summary>
public sealed class RecordSalvageTests : RecordsTest
{
    [Theory]
    [InlineData(Damage.OverwrittenRecord, true)]
    [InlineData(Damage.OverwrittenRecord, false)]
    [InlineData(Damage.TimeBecomesFraction, true)]
    [InlineData(Damage.TimeBecomesNull, true)]
    [InlineData(Damage.VersionBecomesBytes, true)]
    public async Task Damage_to_the_record_of_one_player_does_not_affect_others(Damage damage, bool hasCopy)
    {
        const int Victim = 1;
        List<Credentials> accounts = [];
        for (int i = 0; i < 4; i++) accounts.Add(await SaveAsync(Fill(i), nickname: $"Nance{i}"));
        Assert.True(TryDamage(RecordsFile, damage, Victim));
        if (hasCopy) Assert.True(TryDamage(RecordsFile + ".copy", damage, Victim));
        else File.Delete(RecordsFile + ".copy");

        using var database = new Database(Folder.Data);
        var store = new AccountStore(database, new FakeTimeProvider(DateTimeOffset.UtcNow.AddDays(2)), uniqueNicknames: false);
        await store.DeleteUnusedAsync(isUsed: _ => false);
        Assert.All(accounts, account => Assert.Equal(PlayerLoadStatus.Ok, store.Check(account)));
        Assert.Equal(
            Enumerable.Range(0, accounts.Count).Select(i => i == Victim ? "" : Fill(i)),
            accounts.Select(account => Encoding.UTF8.GetString(new PlayerStore(database).Load(account.Id).Data ?? [])));
        Assert.Equal(RecoveryResult.Incomplete, database.LastRecovery!.Result);
        Assert.True(File.Exists(database.LastRecovery.QuarantinedFile));

        static string Fill(int player) => new((char)('A' + player), RecordSize);
    }

    [Fact]
    public async Task Records_that_are_stored_after_a_damaged_page_are_salvaged()
    {
        const byte Leaf = 13;
        List<Credentials> accounts = [];
        for (int i = 0; i < 20; i++) accounts.Add(await SaveAsync($"{i}'s"));
        File.Delete(RecordsFile + ".copy");

        byte[][] pages = [.. File.ReadAllBytes(RecordsFile).Chunk(Page)];
        pages.First(page => page[0] == Leaf && page.AsSpan().IndexOf("0's..."u8) >= 0).AsSpan().Clear();
        File.WriteAllBytes(RecordsFile, [.. pages.SelectMany(page => page)]);

        Assert.Equal(Enumerable.Range(10, 10).Select(i => $"{i}'s"), LoadAllAfterStart(Folder.Data, [.. accounts])[10..]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the first start cannot create a new copy of the records
    public async Task No_data_is_lost_if_the_records_and_their_copy_are_damaged_in_different_places(bool hasSpace)
    {
        Credentials[] accounts = [await SaveAsync(new string('A', RecordSize)), await SaveAsync(new string('B', RecordSize))];
        Assert.True(TryDamage(RecordsFile, Damage.OverwrittenRecord, player: 0));
        Assert.True(TryDamage(RecordsFile + ".copy", Damage.OverwrittenRecord, player: 1));

        if (!hasSpace)
        {
            string held = RecordsFile + ".copy.new";
            Directory.CreateDirectory(Path.Combine(held, "not empty"));
            LoadAfterStart(accounts[0]);
            Directory.Delete(held, recursive: true);
        }

        Assert.Equal([new string('A', RecordSize), new string('B', RecordSize)], LoadAllAfterStart(Folder.Data, accounts));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task No_record_is_lost_if_the_ID_of_an_account_is_damaged(bool hasCopy)
    {
        Credentials account = await SaveAsync("all"), other = await SaveAsync(new string('A', RecordSize));
        byte[] copy = File.ReadAllBytes(RecordsFile + ".copy");
        using (SqliteConnection records = OpenAsOperator(Folder.Data))
            records.Execute($"PRAGMA foreign_keys = OFF; UPDATE account SET player_id = player_id + 64 WHERE player_id = {account.Id}");
        File.WriteAllBytes(RecordsFile + ".copy", copy);
        if (hasCopy) Assert.True(TryDamage(RecordsFile + ".copy", Damage.OverwrittenRecord, player: 0));
        else File.Delete(RecordsFile + ".copy");

        Assert.Equal(["all", new string('A', RecordSize)], LoadAllAfterStart(Folder.Data, account, other));
    }

    [Fact]
    public async Task No_data_is_lost_if_a_start_is_interrupted_after_the_salvage_of_damaged_records()
    {
        Credentials account = await SaveAsync("old"), other = await SaveAsync(new string('A', RecordSize));
        string folder;
        using (var database = new Database(Folder.Data))
        {
            await SaveAsync(database, account, "new");
            folder = CopyAsIfKilled();
        }

        File.Delete(GetRecordsFile(folder) + "-wal");
        Assert.True(TryDamage(GetRecordsFile(folder) + ".copy", Damage.OverwrittenRecord, player: 0));

        // Folders with these names prevent the host from renaming the damaged file.
        string[] taken = [.. Enumerable.Range(0, 60).Select(second => DateTime.Now.AddSeconds(second))
            .Select(time => $"{GetRecordsFile(folder)}.damaged-{time.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}")];
        foreach (string name in taken) Directory.CreateDirectory(name);
        Assert.ThrowsAny<Exception>(() => new Database(folder));
        foreach (string name in taken.Distinct()) Directory.Delete(name);

        Assert.Equal(["new", new string('A', RecordSize)], LoadAllAfterStart(folder, account, other));
    }

    [Fact]
    public async Task The_newest_intact_save_is_salvaged_even_if_the_clock_was_ahead_for_a_while()
    {
        Credentials account = await SaveAsync("old", clock: TimeSpan.FromDays(-1));
        await SaveAsync("ahead", account, clock: TimeSpan.FromDays(7));
        await SaveAsync("later", account);
        await SaveAsync(new string('A', RecordSize), account);
        foreach (string file in (string[])["", ".copy"]) Assert.True(TryDamage(RecordsFile + file, Damage.OverwrittenRecord, player: 0));

        Assert.Equal("later", LoadAfterStart(account));
    }

    [Fact]
    public async Task A_save_that_the_game_has_rejected_is_not_salvaged_if_another_intact_save_exists()
    {
        Credentials account = await SaveAsync("intact");
        await SaveAsync("refused", account);
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            byte[] record = Encoding.UTF8.GetBytes(new string('A', RecordSize));
            await players.SaveAsync(players.Load(account.Id) with { Data = record, ReplacesRefused = true }, () => { });
        }

        foreach (string file in (string[])["", ".copy"]) Assert.True(TryDamage(RecordsFile + file, Damage.OverwrittenRecord, player: 0));

        Assert.Equal("intact", LoadAfterStart(account));
        using var rescued = new Database(Folder.Data);
        Assert.Equal(1, rescued.Read(db => db.Number($"SELECT count(*) FROM player_previous WHERE refused")));
    }
}
