namespace Brassfold.Common.Model.Account;

/// <summary>Thrown when a sign-in service could not be bound to the account.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class BindingFailedException(BindSocialFailureReason reason)
    : Exception($"Social service binding failed due reason: {reason}")
{
    public BindSocialFailureReason Reason => reason;
}
