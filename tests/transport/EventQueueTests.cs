/*
 * Checks that a Flush from a second thread, made while a handler is still running, leaves its
 * event to the outer Flush: blocking would hang Wait, and handling it at once would reverse the
 * list.
 */
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class EventQueueTests
{
    [Fact]
    public void An_event_from_another_thread_waits_until_the_earlier_events_are_handled()
    {
        var queue = new EventQueue<string>();
        List<string> handled = [];
        queue.Add("connected");

        queue.Flush(Handle);
        Assert.Equal(["connected", "disconnected"], handled);

        void Handle(string status)
        {
            if (status == "connected")
            {
                queue.Add("disconnected");
                Task.Run(() => queue.Flush(Handle)).Wait();
            }

            handled.Add(status);
        }
    }
}
