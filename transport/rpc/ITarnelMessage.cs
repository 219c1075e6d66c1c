using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc;

/// <summary>A message that knows its own bytes.</summary>
public interface ITarnelMessage
{
    /// <summary>Writes the whole message, including the envelope that calls and answers have.</summary>
    void WriteTo(IRpcMessage message);

    /// <summary>Reads what follows the envelope.</summary>
    void MergeFrom(IRpcMessage message);
}
