using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The result of unlinking an external account from a player.</summary>
public interface IUnbindingServiceAccountResult
{
    ServiceAccountUnbindingStatus Status { get; }

    string Message { get; }
}

/// <inheritdoc cref="IUnbindingServiceAccountResult"/>
public sealed record UnbindingServiceAccountResult(ServiceAccountUnbindingStatus Status, string Message = "")
    : IUnbindingServiceAccountResult;
