using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

public sealed class RestoredFolderTests : RecordsTest
{
    [Fact]
    public async Task A_host_leaves_its_folder_to_the_next_one_that_was_started_on_a_backup_of_it()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        Credentials account = await SaveAsync("old");
        string backup = Directory.CreateDirectory(Path.Combine(Folder.Root, "backup")).FullName;
        foreach (string file in Directory.GetFiles(Folder.Data)) File.Copy(file, Path.Combine(backup, Path.GetFileName(file)));

        var first = new Database(Folder.Data);
        var accounts = new AccountStore(first, TimeProvider.System, uniqueNicknames: false);
        Credentials newcomer = (await accounts.RegisterAsync(new("Newcomer", HostClient.Device))).Credentials;
        Directory.Delete(Folder.Data, recursive: true);
        Directory.Move(backup, Folder.Data);
        string killed;
        using (var second = new Database(Folder.Data))
        {
            await SaveAsync(second, account, "new");
            Assert.ThrowsAny<IOException>(() => Read(first, newcomer));
            await Assert.ThrowsAnyAsync<IOException>(() => SaveAsync(first, account, "the first host's"));
            first.Dispose();
            killed = CopyAsAfterKill();
            File.Delete(FileIn(killed) + ".copy");
        }

        Assert.Equal("new", Find(account));
        Assert.Equal("new", Find(account, killed));
    }

    [Fact]
    public async Task A_host_that_has_missed_its_folder_saves_nobody_in_the_backup_that_is_put_there()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        Credentials account = await SaveAsync("old");
        string backup = Path.Combine(Folder.Root, "backup");
        Directory.CreateDirectory(backup);
        foreach (string file in Directory.GetFiles(Folder.Data)) File.Copy(file, Path.Combine(backup, Path.GetFileName(file)));
        using (var database = new Database(Folder.Data))
        {
            Directory.Delete(Folder.Data, recursive: true);
            Assert.ThrowsAny<IOException>(() => Read(database, account));
            Directory.Move(backup, Folder.Data);
            await Assert.ThrowsAnyAsync<IOException>(() => SaveAsync(database, account, "regretted"));
        }

        Assert.Equal("old", Find(account));
    }
}
