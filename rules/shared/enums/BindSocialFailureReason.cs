namespace Brassfold.Cinderlot.Model;

/// <summary>The reason why a social account could not be linked or unlinked.</summary>
public enum BindSocialFailureReason
{
    None = 0,
    AlreadyBound = 1,
    AnotherAccountAlreadyBound = 2,
    BoundToAnotherAccount = 3,
    VerificationFailed = 4,
    Unknown = 5,
}
