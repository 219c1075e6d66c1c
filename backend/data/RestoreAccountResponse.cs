using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>
/// The backend's response to a player who restores an account with an external sign-in. The credentials are valid only if that succeeded.
/// </summary>
public record struct RestoreAccountResponse(RestorationStatus Status, string Message, Credentials Credentials)
{
    internal static RestoreAccountResponse FromProto(ProtoRestoreAccountResponse value) =>
        new(value.Status, value.Message, Credentials.FromProto(value.Credentials));
}
