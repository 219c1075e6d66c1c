using Cinderlot.Host.Records;

namespace Cinderlot.Host.Tests;

public sealed class MissingCopyTests : HostTest
{
    [Fact]
    public async Task The_host_creates_a_missing_copy_of_the_records_within_a_minute_even_without_players()
    {
        string copy = Path.Combine(Folder.Data, Database.FileName + ".copy");
        string held = Directory.CreateDirectory(copy + ".new").FullName; // a folder with this name prevents the host from creating the copy
        await HostAsync();

        // Creates an invalid copy. An hour later, the host tries to replace this copy, but can only delete it, because a folder blocks the
        // name of the new file.
        File.WriteAllText(copy, "");
        Time.Advance(TimeSpan.FromHours(1));
        Assert.True(SpinWait.SpinUntil(() => !File.Exists(copy), TimeSpan.FromMinutes(2)));
        Directory.Delete(held);

        Time.Advance(TimeSpan.FromSeconds(61));
        Assert.True(SpinWait.SpinUntil(() => File.Exists(copy), TimeSpan.FromMinutes(2)));
    }
}
