using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc;

/// <summary>A message that reads and writes its own bytes.</summary>
public interface ITarnelMessage
{
    /// <summary>Writes the whole message, including the header of calls and responses.</summary>
    void WriteTo(IRpcMessage message);

    /// <summary>Reads the rest of the message. The caller has already read the header.</summary>
    void MergeFrom(IRpcMessage message);
}
