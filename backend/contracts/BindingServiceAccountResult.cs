using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>How the binding of an outside account went.</summary>
public interface IBindingServiceAccountResult
{
    ServiceAccountBindingStatus Status { get; }

    string Message { get; }

    /// <summary>The id of the player from whom the outside account was taken over, if it was.</summary>
    long? PreviousBoundAccount { get; }
}

/// <inheritdoc cref="IBindingServiceAccountResult"/>
public sealed record BindingServiceAccountResult(ServiceAccountBindingStatus Status, string Message = "", long? PreviousBoundAccount = null)
    : IBindingServiceAccountResult;
