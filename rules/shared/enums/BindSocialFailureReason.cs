namespace Brassfold.Cinderlot.Model;

/// <summary>Why a social account could not be bound.</summary>
public enum BindSocialFailureReason
{
    None = 0,
    AlreadyBound = 1,
    AnotherAccountAlreadyBound = 2,
    BoundToAnotherAccount = 3,
    VerificationFailed = 4,
    Unknown = 5,
}
