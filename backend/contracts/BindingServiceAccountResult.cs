using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The result of linking an external account to a player.</summary>
public interface IBindingServiceAccountResult
{
    ServiceAccountBindingStatus Status { get; }

    string Message { get; }

    /// <summary>The id of the player from whom the external account was taken over, or null.</summary>
    long? PreviousBoundAccount { get; }
}

/// <inheritdoc cref="IBindingServiceAccountResult"/>
public sealed record BindingServiceAccountResult(ServiceAccountBindingStatus Status, string Message = "", long? PreviousBoundAccount = null)
    : IBindingServiceAccountResult;
