using System.Diagnostics;
using System.Runtime.InteropServices;
using Cinderlot.Host.Records;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Runs alone, because it changes how the whole process reads records.</summary>
[CollectionDefinition(nameof(RefusedReadTests), DisableParallelization = true)]
[Collection(nameof(RefusedReadTests))]
public sealed class RefusedReadTests : RecordsTest
{
    private const int InputOutputError = 5; // Linux and macOS

    [Theory]
    [InlineData(false)] // all reads for a second, and then one in five
    [InlineData(true)] // the first page, for good
    public async Task What_a_disk_refuses_is_damaged_only_if_it_stays_away(bool isLost)
    {
        if (PatientReads.Plain is not { } plain) return; // the database itself is patient
        Credentials account = await SaveAsync("all");
        File.Delete(RecordsFile + ".copy");
        byte[] head = File.ReadAllBytes(RecordsFile)[..Page];
        int reads = 0;
        var watch = Stopwatch.StartNew();
        PatientReads.Plain = (file, buffer, size, position) =>
        {
            nint count = plain(file, buffer, size, position);
            if (count <= 0 || !(isLost ? IsHead(buffer, (int)count) : watch.Elapsed.TotalSeconds < 1 || ++reads % 5 == 0)) return count;

            Marshal.SetLastSystemError(InputOutputError);
            return -1;
        };
        try
        {
            using var database = new Database(Folder.Data);
            Assert.Equal(isLost, database.Rescue is not null);
        }
        finally
        {
            PatientReads.Plain = plain;
        }

        Assert.Equal("all", Find(account));

        bool IsHead(nint buffer, int count)
        {
            byte[] read = new byte[count];
            Marshal.Copy(buffer, read, 0, count);
            return head.AsSpan().StartsWith(read);
        }
    }
}
