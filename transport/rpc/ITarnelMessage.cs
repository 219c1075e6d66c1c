using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc;

/// <summary>A message of the RPC layer that knows its own bytes.</summary>
public interface ITarnelMessage
{
    /// <summary>Writes the whole message, envelope included.</summary>
    void WriteTo(IRpcMessage message);

    /// <summary>Reads what follows the envelope.</summary>
    void MergeFrom(IRpcMessage message);
}
