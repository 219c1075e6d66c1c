using Tarnel.Rpc.Net.Events;

namespace Tarnel.Rpc.Net;

/// <summary>The client or server that a connection tells about its session.</summary>
public interface IRpcPeer
{
    void OnSessionOpened(SessionOpenedEventArgs args);
    void OnSessionClosed(SessionClosedEventArgs args);
}
