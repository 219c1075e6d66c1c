using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The backend's answer to a registration; the credentials mean something only on success.</summary>
public record struct RegisterResponse(RegisterStatus Status, Credentials Credentials, string Message)
{
    public override readonly string ToString() => $"{nameof(RegisterResponse)}[status={Status},credentials={Credentials},msg={Message}]";

    internal static RegisterResponse FromProto(ProtoRegisterResponse value) =>
        new(value.Status, Credentials.FromProto(value.Credentials), value.Message);
}
