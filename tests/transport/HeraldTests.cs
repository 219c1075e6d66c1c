/*
 * Checks that news added and flushed from within Tell is told afterwards by the outer Flush; the
 * inner one must return without telling, because Tell waits for it before recording its own news.
 */
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class HeraldTests
{
    [Fact]
    public void News_from_another_thread_wait_until_the_earlier_ones_are_told()
    {
        var herald = new Herald<string>();
        List<string> told = [];
        herald.Add("connected");

        herald.Flush(Tell);
        Assert.Equal(["connected", "disconnected"], told);

        void Tell(string news)
        {
            if (news == "connected")
            {
                herald.Add("disconnected");
                Task.Run(() => herald.Flush(Tell)).Wait();
            }

            told.Add(news);
        }
    }
}
