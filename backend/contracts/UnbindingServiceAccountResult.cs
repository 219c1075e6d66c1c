using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>How the unbinding of an outside account went.</summary>
public interface IUnbindingServiceAccountResult
{
    ServiceAccountUnbindingStatus Status { get; }

    string Message { get; }
}

/// <inheritdoc cref="IUnbindingServiceAccountResult"/>
public sealed record UnbindingServiceAccountResult(ServiceAccountUnbindingStatus Status, string Message = "")
    : IUnbindingServiceAccountResult;
