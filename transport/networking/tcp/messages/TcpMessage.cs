using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Tcp.Messages;

/// <summary>One frame; keep-alive frames have no body.</summary>
public readonly record struct TcpMessage(TcpMessageHeader Header, RawMessage? RawMessage) : IDisposable
{
    public static TcpMessage KeepAliveRequest { get; } = new(TcpMessageHeader.FromMessage(null, TcpMessageTypeEnum.KeepAliveRequest), null);
    public static TcpMessage KeepAliveResponse { get; } = new(TcpMessageHeader.FromMessage(null, TcpMessageTypeEnum.KeepAliveResponse), null);

    public void Dispose() => RawMessage?.Dispose();

    public override string ToString() => Header.Describe(nameof(TcpMessage));
}
