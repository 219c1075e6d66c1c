using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The backend's response to a login.</summary>
public record struct StartSessionResponse(bool Success, PlayerLoadStatus Status, string Message)
{
    public override readonly string ToString() => $"{nameof(StartSessionResponse)}[success={Success},status={Status},msg={Message}]";

    internal static StartSessionResponse FromProto(ProtoSessionStartResponse value) => new(value.Success, value.Status, value.Message);
}
