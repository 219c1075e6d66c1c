using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The backend's response to a registration. The credentials are valid only if the registration succeeded.</summary>
public record struct RegisterResponse(RegisterStatus Status, Credentials Credentials, string Message)
{
    public override readonly string ToString() => $"{nameof(RegisterResponse)}[status={Status},credentials={Credentials},msg={Message}]";

    internal static RegisterResponse FromProto(ProtoRegisterResponse value) =>
        new(value.Status, Credentials.FromProto(value.Credentials), value.Message);
}
