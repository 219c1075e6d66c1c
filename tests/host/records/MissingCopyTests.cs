using Cinderlot.Host.Records;

namespace Cinderlot.Host.Tests;

public sealed class MissingCopyTests : HostTest
{
    [Fact]
    public async Task A_copy_that_could_not_be_made_is_there_within_a_minute_although_nobody_plays()
    {
        string copy = Path.Combine(Folder.Data, Database.FileName + ".copy");
        string held = Directory.CreateDirectory(copy + ".new").FullName; // which no file can replace
        await HostAsync();
        Assert.False(File.Exists(copy));
        Directory.Delete(held);

        for (int second = 0; !File.Exists(copy) && second < 90; second++) await Task.Delay(TimeSpan.FromSeconds(1));
        Assert.True(File.Exists(copy));
    }
}
