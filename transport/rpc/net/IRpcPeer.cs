using Tarnel.Rpc.Net.Events;

namespace Tarnel.Rpc.Net;

/// <summary>Receives the session events of its connections.</summary>
public interface IRpcPeer
{
    void OnSessionOpened(SessionOpenedEventArgs args);
    void OnSessionClosed(SessionClosedEventArgs args);
}
