using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

public sealed class RestoredFolderTests : RecordsTest
{
    [Fact]
    public async Task A_host_stops_writing_if_a_backup_has_replaced_its_folder_and_another_host_uses_it()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync("old");
        string backup = Directory.CreateDirectory(Path.Combine(Folder.Root, "backup")).FullName;
        foreach (string file in Directory.GetFiles(Folder.Data)) File.Copy(file, Path.Combine(backup, Path.GetFileName(file)));

        var first = new Database(Folder.Data);
        var accounts = new AccountStore(first, TimeProvider.System, uniqueNicknames: false);
        Credentials newPlayer = (await accounts.RegisterAsync(new("Newcomer", HostClient.Device))).Credentials;
        Directory.Delete(Folder.Data, recursive: true);
        Directory.Move(backup, Folder.Data);
        string killed;
        using (var second = new Database(Folder.Data))
        {
            await SaveAsync(second, account, "new");
            Assert.ThrowsAny<IOException>(() => Read(first, newPlayer));
            await Assert.ThrowsAnyAsync<IOException>(() => SaveAsync(first, account, "the first host's"));
            first.Dispose();
            killed = CopyAsIfKilled();
            File.Delete(GetRecordsFile(killed) + ".copy");
        }

        Assert.Equal("new", LoadAfterStart(account));
        Assert.Equal("new", LoadAfterStart(account, killed));
    }

    [Fact]
    public async Task A_running_host_does_not_save_to_a_backup_that_has_replaced_its_folder()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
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

        Assert.Equal("old", LoadAfterStart(account));
    }
}
