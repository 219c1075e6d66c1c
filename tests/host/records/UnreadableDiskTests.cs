using Cinderlot.Host.Records;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Tests a disk that cannot be read for a while. This is a separate class, so that other tests run while this one waits.</summary>
[TakesLong]
public sealed class UnreadableDiskTests : RecordsTest
{
    [Fact]
    public async Task Records_on_an_unreadable_disk_are_intact_when_the_disk_can_be_read_again()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("all");
        string[] files = [RecordsFile, RecordsFile + ".copy"];
        foreach (string file in files)
        {
            File.Move(file, file + ".kept");
            File.CreateSymbolicLink(file, UnreadableFile);
        }

        Assert.ThrowsAny<IOException>(() => new Database(Folder.Data));
        foreach (string file in files) File.Move(file + ".kept", file, overwrite: true);
        Assert.Equal("all", LoadAfterStart(account));
    }
}
