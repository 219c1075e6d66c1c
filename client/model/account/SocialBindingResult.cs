using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>The server's response to a request that binds a sign-in service to the account or removes such a binding.</summary>
public sealed record SocialBindingResult(bool Success, PlayerServiceType ServiceType, BindSocialFailureReason FailureReason)
{
    public override string ToString() => $"ServiceType: {ServiceType} Success: {Success}, FailureReason: {FailureReason}";
}
