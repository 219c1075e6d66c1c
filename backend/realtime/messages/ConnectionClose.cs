using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>
/// The reason for the end of a connection. The protocol does not transmit it. The client derives it from the way in which the connection
/// ended.
/// </summary>
public sealed class ConnectionClose : ITarnelMessage
{
    public const int MAX_MESSAGE_SIZE = 500;

    public ConnectionClose()
    {
    }

    public ConnectionClose(ConnectionCloseReason reason, string message = "")
    {
        Reason = reason;
        Message = message;
    }

    public ConnectionCloseReason Reason { get; set; }
    public string? Message { get; set; }

    public void WriteTo(IRpcMessage message)
    {
        string text = Message ?? "";
        message.Write((byte)Reason);
        message.Write(text.Length > MAX_MESSAGE_SIZE ? text[..MAX_MESSAGE_SIZE] + "[message truncated]" : text);
    }

    public void MergeFrom(IRpcMessage message)
    {
        Reason = (ConnectionCloseReason)message.ReadByte();
        Message = message.ReadString();
    }

    public override string ToString() => $"{nameof(ConnectionClose)}[reason={Reason}]";
}
