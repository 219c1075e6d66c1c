using Cinderlot.Host.Records;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>By itself, so that others run while it waits for the disk.</summary>
[TakesLong]
public sealed class AwayDiskTests : RecordsTest
{
    [Fact]
    public async Task A_disk_that_reads_neither_file_has_them_again_when_it_answers()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("all");
        string[] files = [RecordsFile, RecordsFile + ".copy"];
        foreach (string file in files)
        {
            File.Move(file, file + ".kept");
            File.CreateSymbolicLink(file, Unreadable);
        }

        Assert.ThrowsAny<IOException>(() => new Database(Folder.Data));
        foreach (string file in files) File.Move(file + ".kept", file, overwrite: true);
        Assert.Equal("all", Find(account));
    }
}
