using System.Runtime.InteropServices;
using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

[Collection(nameof(FailingDiskTests))] // one of these tests makes the disk fail for the whole process
public sealed class OperatorCommandTests : RecordsTest
{
    [Theory]
    [InlineData("Blocked", "block")]
    [InlineData("saved", "block", "unblock")]
    [InlineData("WrongCredentials", "block", "delete")]
    public async Task Operator_commands_change_the_records_and_their_copy_even_after_the_host_was_killed(
        string found, params string[] commands)
    {
        Credentials bystander = await SaveAsync("his own", nickname: "Vera"), account;
        string killed;
        using (var database = new Database(Folder.Data))
        {
            var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
            account = (await accounts.RegisterAsync(new("Nance", HostClient.Device))).Credentials;
            await SaveAsync(database, account, "saved");
            killed = CopyAsIfKilled();
        }

        long number;
        using (SqliteConnection records = OpenAsOperator(killed)) // reads the player's ID with the SQL query from the guide for operators
            number = records.Query($"SELECT player_id, nickname FROM player", row => (Id: row.GetInt64(0), Nickname: row.GetString(1)))
                .Single(player => player.Nickname == "Nance").Id;
        foreach (string command in commands) await ExecuteAsync($"{command} {number}", killed);

        Assert.Equal([found, "his own"], LoadAllAfterStart(killed, account, bystander));
        File.Delete(GetRecordsFile(killed));
        Assert.Equal([found, "his own"], LoadAllAfterStart(killed, account, bystander));
    }

    [Fact]
    public async Task Deleting_a_player_also_deletes_the_analytics_events_of_the_player()
    {
        Credentials deletedPlayer = await SaveAsync("saved"), bystander = await SaveAsync("his own", nickname: "Vera");
        using (var database = new Database(Folder.Data))
            await database.WriteAsync(db => db.Execute($"""
                INSERT INTO analytics_event (at, player_id, name, ints, strings) SELECT created, player_id, '', '', '' FROM account
                """));

        await ExecuteAsync($"block {deletedPlayer.Id}", Folder.Data);
        await ExecuteAsync($"delete {deletedPlayer.Id}", Folder.Data);

        using SqliteConnection records = OpenAsOperator(Folder.Data);
        Assert.Equal([bystander.Id], records.Query($"SELECT player_id FROM analytics_event", row => row["player_id"]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_files_of_the_host_contain_no_data_of_a_deleted_player(bool isDiskFull)
    {
        if (isDiskFull && OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        const int pages = 100;
        string town = new('A', pages * Page);
        Credentials deletedPlayer = await SaveAsync("his own"), bystander = await SaveAsync(town, nickname: "Vera");
        await ExecuteAsync($"block {deletedPlayer.Id}", Folder.Data);
        using (new FailingDisk((call, _, position) => isDiskFull && call.StartsWith("pwrite") && position > pages / 2 * Page))
        {
            Assert.Equal(isDiskFull, (await ExecuteAsync($"delete {deletedPlayer.Id}", Folder.Data)).Contains("could not be compacted"));
            if (isDiskFull) Assert.Contains("could not be compacted", await GetErrorAsync($"delete {deletedPlayer.Id}", Folder.Data));
        }

        if (isDiskFull) Assert.Contains("no player", await ExecuteAsync($"delete {deletedPlayer.Id}", Folder.Data));

        string[] files =
            [.. Directory.GetFiles(Folder.Data, $"{Database.FileName}*").Select(file => File.ReadAllText(file, Encoding.Latin1))];
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.Equal(["Vera"], new[] { "Vera", "Nance", "his own" }.Where(file.Contains)));
        Assert.Equal(town, LoadAfterStart(bystander));
    }

    [Theory]
    [InlineData("block 7", "no player 7")]
    [InlineData("block Nance", "block 12")]
    [InlineData("block", "block 12")]
    [InlineData("remove 1", "block 12")]
    [InlineData("delete 1", "block this player")]
    public async Task An_invalid_operator_command_changes_nothing(string command, string answer)
    {
        Credentials account = await SaveAsync("saved");
        Assert.Contains(answer, await GetErrorAsync(command, Folder.Data));
        Assert.Equal("saved", LoadAfterStart(account));
    }

    [Fact]
    public async Task Operator_commands_are_rejected_if_the_host_is_running_or_the_folder_is_wrong()
    {
        await SaveAsync("saved");
        using var running = new Database(Folder.Data);
        Assert.Contains("Another host", await GetErrorAsync("block 1", Folder.Data));

        string wrong = Path.Combine(Folder.Root, "wrong");
        Assert.Contains("no records", await GetErrorAsync("block 1", wrong));
        Assert.False(Directory.Exists(wrong));
    }

    [Fact]
    public async Task Files_without_read_permission_are_not_reported_as_missing()
    {
        if (!OperatingSystem.IsLinux()) return;

        await SaveAsync("saved");
        File.SetUnixFileMode(Folder.Data, UnixFileMode.None);
        Exception?[] refusals = [null];
        var otherUser = new Thread(() =>
        {
            _ = ReadFilesAs(user: 65534); // switches to another user, because root could read all files
            refusals =
            [
                Record.Exception(() => ExecuteAsync("block 1", Folder.Data).GetAwaiter().GetResult()),
                Record.Exception(() => SettingsReader.Read(["--settings", Path.Combine(Folder.Data, "settings.json")], [])),
            ];
        });
        otherUser.Start();
        otherUser.Join();
        File.SetUnixFileMode(Folder.Data, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

        Assert.All(refusals, refusal => Assert.IsType<UnauthorizedAccessException>(refusal));
    }

    /// <summary>Sets the user for file access. Affects only the calling thread.</summary>
    [DllImport("libc", EntryPoint = "setfsuid")]
    private static extern int ReadFilesAs(uint user);

    private static async Task<string> GetErrorAsync(string command, string data) =>
        (await Assert.ThrowsAsync<HostStartException>(() => ExecuteAsync(command, data))).Message;

    private static Task<string> ExecuteAsync(string command, string data) =>
        OperatorCommand.ExecuteAsync(command.Split(' '), new HostSettings { Data = data });
}
