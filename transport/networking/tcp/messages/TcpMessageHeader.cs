using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Tcp.Messages;

/// <summary>Whether a frame contains a message of the program or is part of a keep-alive.</summary>
public enum TcpMessageTypeEnum : byte
{
    UserData = 0,
    KeepAliveRequest = 1,
    KeepAliveResponse = 2,
}

/// <summary>Whether the body of a frame is compressed or encrypted.</summary>
[Flags]
public enum TcpMessageFlagsEnum : byte
{
    None = 0,
    Compressed = 1,
    Encrypted = 2,
}

/// <summary>The header of a frame: one byte with type and flags, then the size as a varint.</summary>
public readonly record struct TcpMessageHeader(int MessageSize, TcpMessageTypeEnum MessageType, TcpMessageFlagsEnum Flags)
{
    public static TcpMessageHeader FromMessage(
        RawMessage? message, TcpMessageTypeEnum messageType, TcpMessageFlagsEnum additionalFlags = TcpMessageFlagsEnum.None)
    {
        TcpMessageFlagsEnum flags = additionalFlags;
        if (message is { Compressed: true }) flags |= TcpMessageFlagsEnum.Compressed;
        if (message is { Encrypted: true }) flags |= TcpMessageFlagsEnum.Encrypted;
        return new TcpMessageHeader(message?.Length ?? 0, messageType, flags);
    }

    public override string ToString() => Describe(nameof(TcpMessageHeader));

    internal string Describe(string name) => $"{name}[size={MessageSize}, type={MessageType}, flags={Flags}]";
}
