using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The account that is bound to an external sign-in. The credentials are valid only if the restoration succeeded.</summary>
public record struct RestoreAccountResponse(RestorationStatus Status, string Message, Credentials Credentials)
{
    internal static RestoreAccountResponse FromProto(ProtoRestoreAccountResponse value) =>
        new(value.Status, value.Message, Credentials.FromProto(value.Credentials));
}
