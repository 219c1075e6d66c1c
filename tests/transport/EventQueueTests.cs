using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class EventQueueTests
{
    [Fact]
    public void An_event_from_another_thread_waits_until_the_earlier_events_are_handled()
    {
        var queue = new EventQueue<string>();
        List<string> told = [];
        queue.Add("connected");

        queue.Flush(Tell);
        Assert.Equal(["connected", "disconnected"], told);

        void Tell(string news)
        {
            if (news == "connected")
            {
                queue.Add("disconnected");
                Task.Run(() => queue.Flush(Tell)).Wait();
            }

            told.Add(news);
        }
    }
}
