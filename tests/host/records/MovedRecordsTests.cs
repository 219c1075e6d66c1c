using System.Diagnostics;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Tests what happens when the operator deletes, moves or restores database files.</summary>
public sealed class MovedRecordsTests : RecordsTest
{
    [Fact]
    public async Task A_record_that_the_game_has_rejected_is_used_after_the_operator_has_repaired_it()
    {
        Credentials account = await SaveAsync("refused");
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            await players.SaveAsync(players.Load(account.Id) with { Data = "earlier"u8.ToArray(), ReplacesRefused = true }, () => { });
        }

        // Repairs the record. Then executes the command from the guide for operators, so that the test fails if it no longer works.
        using (SqliteConnection records = OpenAsOperator(Folder.Data))
            records.Execute($"""
                UPDATE player_previous SET data = {"repaired"u8.ToArray()} WHERE refused;
                UPDATE player SET last_update = saved, data_version = chosen.data_version, data = chosen.data, digest = NULL
                    FROM player_previous AS chosen WHERE chosen.id = 1 AND chosen.player_id = player.player_id
                """);

        Assert.Equal("repaired", LoadAfterStart(account));
        Assert.Equal("repaired", LoadAfterStart(account));
    }

    [Fact]
    public async Task A_backup_of_a_running_host_can_replace_the_records_of_a_stopped_or_killed_host()
    {
        Credentials account = await SaveAsync("then");
        string backup = Path.Combine(Folder.Root, "backup.db"), killed;
        using (var database = new Database(Folder.Data))
        {
            // Creates the backup with the command from the guide for operators.
            using (SqliteConnection records = OpenAsOperator(Folder.Data)) records.Execute($"VACUUM INTO {backup}");
            await SaveAsync(database, account, "since");
            killed = CopyAsIfKilled();
        }

        foreach (string folder in (string[])[Folder.Data, killed])
        {
            File.Copy(backup, GetRecordsFile(folder), overwrite: true);
            Assert.Equal("then", LoadAfterStart(account, folder));
        }
    }

    [Fact]
    public async Task Operators_who_restored_a_backup_after_a_crash_can_return_to_the_newer_records_by_copying_one_quarantined_file()
    {
        Credentials account = await SaveAsync("then");
        string backup = Path.Combine(Folder.Root, "backup.db"), killed;
        File.Copy(RecordsFile, backup);
        using (var database = new Database(Folder.Data))
        {
            await SaveAsync(database, account, "since");
            killed = CopyAsIfKilled();
        }

        File.Copy(backup, GetRecordsFile(killed), overwrite: true);
        string kept;
        using (var database = new Database(killed)) kept = database.LastRecovery!.QuarantinedFile!;
        File.Copy(kept, GetRecordsFile(killed), overwrite: true);
        Assert.Equal("since", LoadAfterStart(account, killed));
    }

    [Fact]
    public async Task A_manual_change_of_the_records_that_a_power_failure_has_interrupted_is_rolled_back()
    {
        Credentials[] accounts = [await SaveAsync("first"), await SaveAsync("second"), await SaveAsync("third")];
        string folder;
        using (SqliteConnection records = OpenAsOperator(Folder.Data))
        using (records.BeginTransaction())
        {
            records.Execute($"PRAGMA cache_size = 1"); // makes SQLite write a part of the change to the file before the commit
            records.Execute($"UPDATE player SET data = zeroblob({RecordSize}), digest = NULL");
            folder = CopyAsIfKilled();
        }

        File.Delete(GetRecordsFile(folder) + ".copy");
        Assert.True(File.Exists(GetRecordsFile(folder) + "-journal"));
        Assert.Equal(["first", "second", "third"], LoadAllAfterStart(folder, accounts));
    }

    [PythonFact("sqlite3")]
    public async Task Older_records_can_be_restored_while_another_program_has_the_previous_ones_open()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync("then");
        string older = Path.Combine(Folder.Root, "older.db");
        File.Copy(RecordsFile, older);
        await SaveAsync("since", account);

        const string Script = """
            import sqlite3, sys
            others = sqlite3.connect(sys.argv[1], isolation_level=None)
            others.execute('PRAGMA journal_mode = WAL')
            others.execute('VACUUM')
            input(print('open', flush=True))
            """;
        using Process otherProgram = Python.Start("-c", Script, RecordsFile);
        Assert.Equal("open", await otherProgram.StandardOutput.ReadLineAsync());
        File.Delete(RecordsFile);
        File.Copy(older, RecordsFile);

        Assert.Equal("then", LoadAfterStart(account));
        otherProgram.StandardInput.Close();
        await otherProgram.WaitForExitAsync();
    }

    [Fact]
    public async Task Missing_records_are_restored_from_their_copy()
    {
        Credentials account = await SaveAsync("all");
        File.Delete(RecordsFile);

        Assert.Equal("all", LoadAfterStart(account));
        using var again = new Database(Folder.Data);
        Assert.Null(again.LastRecovery);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)] // before the copy is restored, a new player registers and deletes his account
    [InlineData(false, true)]
    public async Task A_copy_that_the_operator_restores_replaces_new_records_that_contain_no_players(bool wasUsed, bool isDamaged)
    {
        Credentials account = await SaveAsync("all");
        File.Move(RecordsFile + ".copy", RecordsFile + ".kept");
        File.Delete(RecordsFile);
        using (var begun = new Database(Folder.Data))
        {
            var accounts = new AccountStore(begun, TimeProvider.System, uniqueNicknames: false);
            if (wasUsed) await accounts.DeleteAsync((await accounts.RegisterAsync(new("Guest", HostClient.Device))).Credentials.Id);
        }

        File.Move(RecordsFile + ".kept", RecordsFile + ".copy", overwrite: true);
        if (isDamaged) File.WriteAllBytes(RecordsFile, new byte[Page]);

        Assert.Equal("all", LoadAfterStart(account));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)] // players were already saved before the journal was created, so the journal contains only the changed pages
    [InlineData(5, false)]
    [InlineData(5, true)]
    public async Task The_journal_of_another_database_does_not_change_restored_records(int players, bool havePlayedBefore)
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
            killed = CopyAsIfKilled();
        }

        File.WriteAllBytes(GetRecordsFile(killed), records);

        Assert.Equal("all", LoadAfterStart(account, killed));
    }

    [Fact]
    public async Task The_copy_of_another_database_is_quarantined_and_can_be_restored()
    {
        Credentials account = await SaveAsync("all");
        byte[] copy = File.ReadAllBytes(RecordsFile + ".copy");
        Directory.Delete(Folder.Data, recursive: true);
        Credentials newPlayer = await SaveAsync("begun anew");
        File.WriteAllBytes(RecordsFile + ".copy", copy);

        string quarantinedFile;
        using (var database = new Database(Folder.Data))
        {
            quarantinedFile = database.LastRecovery!.QuarantinedFile!;
            await SaveAsync(database, newPlayer, "played on");
        }

        await SaveAsync("and on", newPlayer);
        File.Move(quarantinedFile, RecordsFile, overwrite: true);
        Assert.Equal("all", LoadAfterStart(account));
    }

    [Fact]
    public async Task Deleted_players_stay_deleted_when_the_host_is_killed()
    {
        Credentials first = await SaveAsync("in the copy"), last = await SaveAsync("deleted");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
            await accounts.DeleteAsync(first.Id);
            await accounts.DeleteAsync(last.Id);
            killed = CopyAsIfKilled();
        }

        Assert.Equal(["WrongCredentials", "WrongCredentials"], LoadAllAfterStart(killed, first, last));
        Assert.Equal(["WrongCredentials", "WrongCredentials"], LoadAllAfterStart(Folder.Data, first, last));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Records_that_are_deleted_or_emptied_while_the_host_is_running_are_restored_from_their_copy(bool areEmptied)
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync("old"), other = await SaveAsync("other's");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            await SaveAsync(database, account, "in the journal");
            File.Delete(RecordsFile);
            if (areEmptied) File.WriteAllBytes(RecordsFile, []);
            Assert.Equal("other's", Read(database, other));
            await SaveAsync(database, account, "new");
            killed = CopyAsIfKilled();
        }

        Assert.Equal(["new", "other's"], LoadAllAfterStart(Folder.Data, account, other));
        File.Delete(GetRecordsFile(killed));
        Assert.Equal(["new", "other's"], LoadAllAfterStart(killed, account, other));
    }

    [Fact]
    public async Task Deleting_the_journal_several_times_causes_no_data_loss()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync("old");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            for (int time = 1; time <= 3; time++)
            {
                File.Delete(RecordsFile + "-wal");
                var watch = Stopwatch.StartNew();
                await SaveAsync(database, account, $"{time}");
                // Waits until the next repair is allowed, because the host spends at most a tenth of its time on repairs.
                await Task.Delay(10 * watch.Elapsed);
            }

            killed = CopyAsIfKilled();
        }

        Assert.Equal("3", LoadAfterStart(account, killed));
    }

    [Fact]
    public async Task A_save_fails_if_all_files_of_the_records_were_deleted()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        foreach (string file in Directory.GetFiles(Folder.Data, "records.db*")) File.Delete(file);

        await Assert.ThrowsAnyAsync<Exception>(() => SaveAsync(database, account, "new"));
        Assert.Empty(Directory.GetFiles(Folder.Data, "records.db*"));
    }

    [Fact]
    public async Task Records_that_are_temporarily_unreachable_stay_unchanged_and_locked()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("old");
        using (var database = new Database(Folder.Data))
        {
            await Folder.HideDataAsync(() => Record.ExceptionAsync(async () =>
            {
                database.Repair();
                await SaveAsync(database, account, "refused");
            }));

            Assert.Contains("Another host", Assert.Throws<HostStartException>(() => new Database(Folder.Data)).Message);
            Assert.Equal("old", Read(database, account));
            await SaveAsync(database, account, "new");
            Assert.Null(database.LastRecovery);
        }

        Assert.Equal("new", LoadAfterStart(account));
    }

    [Fact]
    public async Task An_empty_copy_of_the_records_is_replaced_by_a_complete_one()
    {
        Credentials account = await SaveAsync("old");
        File.WriteAllBytes(RecordsFile + ".copy", []);
        await SaveAsync("new", account);
        File.Delete(RecordsFile);

        Assert.Equal("new", LoadAfterStart(account));
    }

    [Fact]
    public async Task The_host_creates_a_missing_copy_of_the_records_when_it_stops()
    {
        // A folder with this name prevents the host from creating the copy.
        string held = Directory.CreateDirectory(RecordsFile + ".copy.new").FullName;
        Credentials account = await SaveAsync("first");
        using (var database = new Database(Folder.Data))
        {
            await SaveAsync(database, account, "second");
            Directory.Delete(held);
        }

        File.Delete(RecordsFile);
        Assert.Equal("second", LoadAfterStart(account));
    }

    [Fact]
    public async Task After_a_crash_the_records_can_be_opened_in_a_folder_with_special_characters()
    {
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        await SaveAsync(database, account, "in the journal");
        string odd = Path.Combine(Folder.Root, "%41 100% #1 & Käse; 'x'" + (OperatingSystem.IsWindows() ? "" : "?mode=memory"));
        Directory.Move(CopyAsIfKilled(), odd);

        Assert.Equal("in the journal", LoadAfterStart(account, odd));
    }
}
