using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Tcp.Messages;

/// <summary>A frame of the protocol. Keep-alive frames have no body.</summary>
public readonly record struct TcpMessage(TcpMessageHeader Header, RawMessage? RawMessage) : IDisposable
{
    public static TcpMessage KeepAliveRequest { get; } = WithoutBody(TcpMessageTypeEnum.KeepAliveRequest);
    public static TcpMessage KeepAliveResponse { get; } = WithoutBody(TcpMessageTypeEnum.KeepAliveResponse);

    public void Dispose() => RawMessage?.Dispose();

    public override string ToString() => Header.Describe(nameof(TcpMessage));

    private static TcpMessage WithoutBody(TcpMessageTypeEnum type) => new(TcpMessageHeader.FromMessage(null, type), null);
}
