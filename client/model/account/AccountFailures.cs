using Brassfold.Common.Model.Connection;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public sealed class RegisterException(RegisterStatus status, string message) : MessageException(
    $"Register returned status '{status}', Message: {message}", "registration_failed_title", "registration_failed_unknown")
{
    public RegisterStatus Status => status;
}

public sealed class StartSessionException(PlayerLoadStatus status, string message)
    : MessageException($"StartSession returned status '{status}', Message: {message}", "login_failed_title", "login_failed_error")
{
    public PlayerLoadStatus Status => status;

    public override string? MessageKey => status switch
    {
        PlayerLoadStatus.WrongCredentials => "login_failed_wrong_credentials",
        PlayerLoadStatus.Blocked => "login_failed_blocked",
        _ => base.MessageKey,
    };
}

public sealed class RestoreAccountException(RestorationStatus status, string message) : MessageException(
    $"Restore account returned status '{status}', Message: {message}", "restore_account_failed_title", "restore_account_failed_unknown")
{
    public RestorationStatus Status => status;

    public override string? MessageKey =>
        status == RestorationStatus.RestorationAccountVerificationFailed ? "restore_account_failed_verification" : base.MessageKey;
}

public sealed class BindAccountException(PlayerServiceType serviceType, BindSocialFailureReason reason)
    : MessageException($"Bind {serviceType} account failed, Reason: {reason}", "bind_account_failed_title", "bind_account_failed_uncknown")
{
    public PlayerServiceType ServiceType => serviceType;

    public BindSocialFailureReason FailureReason => reason;

    public override string? MessageKey => reason switch
    {
        BindSocialFailureReason.AlreadyBound => "bind_account_failed_already_bound",
        BindSocialFailureReason.AnotherAccountAlreadyBound => "bind_account_failed_another_acc_already_bound",
        BindSocialFailureReason.BoundToAnotherAccount => "bind_account_failed_bound_to_another_acc",
        BindSocialFailureReason.VerificationFailed => "bind_account_failed_verification",
        _ => base.MessageKey,
    };
}
