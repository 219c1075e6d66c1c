using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The account that is bound to a sign-in; the credentials mean something only on success.</summary>
public record struct RestoreAccountResponse(RestorationStatus Status, string Message, Credentials Credentials)
{
    internal static RestoreAccountResponse FromProto(ProtoRestoreAccountResponse value) =>
        new(value.Status, value.Message, Credentials.FromProto(value.Credentials));
}
