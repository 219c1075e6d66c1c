using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>What people do to the files of the records, and the copy from which they get them back.</summary>
public sealed class MovedRecordsTests : RecordsTest
{
    [Fact]
    public async Task A_refused_record_that_was_mended_and_put_back_by_hand_stays()
    {
        Credentials account = await SaveAsync("refused");
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            await players.SaveAsync(players.Load(account.Id) with { Data = "earlier"u8.ToArray(), ReplacesRefused = true }, () => { });
        }

        // As the guide says.
        using (SqliteConnection records = OpenByHand(Folder.Data))
            records.Execute($"""
                UPDATE player_previous SET data = {"mended"u8.ToArray()} WHERE refused;
                UPDATE player SET last_update = saved, data_version = chosen.data_version, data = chosen.data, digest = NULL
                    FROM player_previous AS chosen WHERE chosen.id = 1 AND chosen.player_id = player.player_id
                """);

        Assert.Equal("mended", Find(account));
        Assert.Equal("mended", Find(account));
    }

    [Fact]
    public async Task Missing_records_are_taken_from_the_copy_of_the_last_close()
    {
        Credentials account = await SaveAsync("all");
        File.Delete(RecordsFile);

        Assert.Equal("all", Find(account));
        using var again = new Database(Folder.Data);
        Assert.Null(again.Rescue);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)] // who came meanwhile has left again
    [InlineData(false, true)]
    public async Task Records_that_a_start_without_the_others_has_begun_give_way_to_a_copy_that_is_put_back(bool wasUsed, bool isDamaged)
    {
        Credentials account = await SaveAsync("all");
        File.Move(RecordsFile + ".copy", RecordsFile + ".kept");
        File.Delete(RecordsFile);
        using (var begun = new Database(Folder.Data))
        {
            var accounts = new AccountStore(begun, TimeProvider.System, uniqueNicknames: false);
            if (wasUsed) await accounts.DeleteAsync((await accounts.RegisterAsync(new("Guest", HostClient.Device))).Credentials.Id);

            // Already under the running host, which has nobody to keep.
            File.Move(RecordsFile + ".kept", RecordsFile + ".copy");
            await accounts.DeleteAsync(account.Id);
            begun.KeepCopy(DateTime.UtcNow.AddDays(2));
        }

        if (isDamaged) RuinPage(Players);

        Assert.Equal("all", Find(account));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)] // of which it holds only some pages
    [InlineData(5, false)]
    [InlineData(5, true)]
    public async Task Records_that_are_put_back_keep_what_they_have_beside_the_journal_of_others(int players, bool havePlayedBefore)
    {
        Credentials account = await SaveAsync("all");
        byte[] records = File.ReadAllBytes(RecordsFile);
        Directory.Delete(Folder.Data, recursive: true);
        if (havePlayedBefore) await SaveAsync("others'");
        string killed;
        using (var others = new Database(Folder.Data))
        {
            var accounts = new AccountStore(others, TimeProvider.System, uniqueNicknames: false);
            for (int i = 0; i < players; i++)
                await SaveAsync(others, (await accounts.RegisterAsync(new("Guest", HostClient.Device))).Credentials, "others'");
            killed = CopyAsAfterKill();
        }

        File.WriteAllBytes(FileIn(killed), records);

        Assert.Equal("all", Find(account, killed));
    }

    [Fact]
    public async Task The_copy_of_another_town_is_put_aside_for_a_new_one()
    {
        Credentials account = await SaveAsync("all");
        byte[] copy = File.ReadAllBytes(RecordsFile + ".copy");
        Directory.Delete(Folder.Data, recursive: true);
        Credentials newcomer = await SaveAsync("begun anew");
        File.WriteAllBytes(RecordsFile + ".copy", copy);

        await SaveAsync("played on", newcomer);
        await SaveAsync("and on", newcomer);

        string aside = Assert.Single(Directory.GetFiles(Folder.Data, "*.replaced-*"));
        File.Move(aside, RecordsFile, overwrite: true);
        Assert.Equal("all", Find(account));
    }

    [Fact]
    public async Task The_last_player_who_is_deleted_stays_so_when_the_host_is_killed()
    {
        Credentials first = await SaveAsync("in the copy"), last = await SaveAsync("deleted");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
            await accounts.DeleteAsync(first.Id);
            Assert.True(File.Exists(RecordsFile + ".copy"));
            await accounts.DeleteAsync(last.Id);
            killed = CopyAsAfterKill();
        }

        Assert.Equal(["WrongCredentials", "WrongCredentials"], [Find(first, killed), Find(last, killed)]);
        Assert.Equal(["WrongCredentials", "WrongCredentials"], [Find(first), Find(last)]);
    }

    [Fact]
    public async Task The_copy_follows_a_new_town_through_its_first_evening()
    {
        DateTime evening = DateTime.UtcNow;
        using var database = new Database(Folder.Data);
        database.KeepCopy(evening);
        var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
        Credentials account = (await accounts.RegisterAsync(new("Nance", HostClient.Device))).Credentials;

        foreach (int minute in (int[])[1, 3, 7, 15])
        {
            await SaveAsync(database, account, $"{minute}");
            for (int i = 0; i < 500 && FindInCopy() != $"{minute}"; i++)
            {
                database.KeepCopy(evening.AddMinutes(minute));
                await Task.Delay(10);
            }

            Assert.Equal($"{minute}", FindInCopy());
        }

        string? FindInCopy()
        {
            if (!File.Exists(RecordsFile + ".copy")) return null;
            using SqliteConnection copy = Soundness.Open(RecordsFile + ".copy");
            return copy.Query($"SELECT data FROM player", row => Encoding.UTF8.GetString(row[0] as byte[] ?? []).TrimEnd('.')).Single();
        }
    }

    [Theory]
    [InlineData("the folder")]
    [InlineData("the file alone")]
    [InlineData("another in its place")]
    [InlineData("its journal")]
    public async Task Records_that_are_deleted_or_replaced_under_the_host_are_written_anew_with_the_next_save(string what)
    {
        Credentials account = await SaveAsync("old");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            if (OperatingSystem.IsWindows()) return; // which deletes no open file
            await SaveAsync(database, account, "in the journal");
            if (what == "the folder") Directory.Delete(Folder.Data, recursive: true);
            else if (what == "the file alone") File.Delete(RecordsFile);
            else if (what == "its journal") File.Delete(RecordsFile + "-wal");
            else File.Move(RecordsFile + ".copy", RecordsFile, overwrite: true);
            await SaveAsync(database, account, "new");

            Assert.Equal(1, database.TimesDeleted);
            Assert.Equal(what == "another in its place", Directory.GetFiles(Folder.Data, "*.replaced-*").Length > 0);
            Assert.Throws<HostStartException>(() => new Database(Folder.Data));
            killed = CopyAsAfterKill();
            await SaveAsync(database, account, "newest");
        }

        Assert.Equal(["new", "newest"], [Find(account, killed), Find(account)]);
    }

    [Fact]
    public async Task Records_that_were_written_anew_but_could_not_be_opened_are_opened_with_the_next_save()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        Credentials[] accounts = [await SaveAsync("old"), await SaveAsync("old"), await SaveAsync("old")];
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            PlayerRow[] played = [.. accounts[1..].Select(account => players.Load(account.Id) with { Data = "new"u8.ToArray() })];
            Directory.Delete(Folder.Data, recursive: true);
            string journal = Directory.CreateDirectory(RecordsFile + "-journal").FullName;
            foreach (PlayerRow player in played) await Assert.ThrowsAsync<SqliteException>(() => players.SaveAsync(player, () => { }));

            Directory.Delete(journal);
            foreach (PlayerRow player in played) await players.TrySaveAgainAsync(player.Id);
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(Folder.Data));
        }

        Assert.Equal(["old", "new", "new"], accounts.Select(account => Find(account)));
    }

    [Fact]
    public async Task Records_that_are_out_of_reach_for_a_moment_stay_as_they_are_and_locked()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("old");
        using (var database = new Database(Folder.Data))
        {
            await Folder.HideDataAsync(() => Assert.ThrowsAnyAsync<IOException>(() => SaveAsync(database, account, "refused")));

            Assert.Contains("Another host", Assert.Throws<HostStartException>(() => new Database(Folder.Data)).Message);
            await SaveAsync(database, account, "new");
            Assert.Equal(0, database.TimesDeleted);
        }

        Assert.Equal("new", Find(account));
    }

    [Fact]
    public async Task Nobody_else_gets_the_folder_at_the_moment_in_which_it_comes_back()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var database = new Database(Folder.Data);
        Task moments = Task.Run(async () =>
        {
            for (int i = 0; i < 100; i++)
            {
                await Folder.HideDataAsync(() => Task.Delay(5));
                await Task.Delay(5);
            }
        });
        Task keeping = Task.Run(async () =>
        {
            while (!moments.IsCompleted) await Record.ExceptionAsync(database.KeepFileAsync);
        });

        while (!moments.IsCompleted) Assert.ThrowsAny<Exception>(() => new Database(Folder.Data));
        await Task.WhenAll(moments, keeping);
    }

    [Fact]
    public async Task A_copy_that_a_full_disk_has_left_empty_is_written_again()
    {
        Credentials account = await SaveAsync("old");
        File.WriteAllBytes(RecordsFile + ".copy", []);
        await SaveAsync("new", account);
        File.Delete(RecordsFile);

        Assert.Equal("new", Find(account));
    }

    [Fact]
    public async Task A_copy_that_cannot_be_made_keeps_no_host_from_closing()
    {
        string held = Directory.CreateDirectory(RecordsFile + ".copy.new").FullName; // which no file can replace
        Credentials account = await SaveAsync("first");
        Directory.Delete(held);
        await SaveAsync("second", account);
        File.Delete(RecordsFile);

        Assert.Equal("second", Find(account));
    }

    [Fact]
    public async Task After_a_crash_the_records_open_whatever_their_folder_is_called()
    {
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        await SaveAsync(database, account, "in the journal");
        string odd = Path.Combine(Folder.Root, "%41 100% #1 & Käse; 'x'" + (OperatingSystem.IsWindows() ? "" : "?mode=memory"));
        Directory.Move(CopyAsAfterKill(), odd);

        Assert.Equal("in the journal", Find(account, odd));
    }

    [Fact]
    public async Task Records_of_the_first_version_are_brought_up_to_date_in_place()
    {
        Credentials account = await SaveAsync("old");
        ReturnToFirstVersion();

        Assert.Equal("old", Find(account));
        using var database = new Database(Folder.Data);
        Assert.Null(database.Rescue);
        Assert.Equal(1, database.Read(db => db.Number($"SELECT count(*) FROM player WHERE digest IS NOT NULL")));
    }

    /// <summary>Makes another folder with all that a host would leave if it were killed now.</summary>
    private string CopyAsAfterKill()
    {
        string place = Directory.CreateDirectory(Path.Combine(Folder.Root, "killed")).FullName;
        foreach (string file in Directory.GetFiles(Folder.Data, Database.FileName + "*"))
            File.Copy(file, Path.Combine(place, Path.GetFileName(file)));
        return place;
    }
}
