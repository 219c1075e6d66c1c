using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>What the server made of the wish to tie a sign-in service to the account, or to untie it.</summary>
public sealed record SocialBindingResult(bool Success, PlayerServiceType ServiceType, BindSocialFailureReason FailureReason)
{
    public override string ToString() => $"ServiceType: {ServiceType} Success: {Success}, FailureReason: {FailureReason}";
}
