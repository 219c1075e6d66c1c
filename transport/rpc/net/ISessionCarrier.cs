namespace Tarnel.Rpc.Net;

/// <summary>A connection as its handshake needs it, whatever the transport.</summary>
internal interface ISessionCarrier : IRpcConnectionInternal
{
    /// <summary>Cancelled by the close.</summary>
    CancellationToken CancellationToken { get; }

    Exception? ClosingException { get; }

    void Close(Exception error);
}
