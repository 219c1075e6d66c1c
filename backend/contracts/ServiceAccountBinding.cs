using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>An account at an external service with which the player can restore the game account.</summary>
public interface IServiceAccountBinding
{
    string AccountId { get; }

    PlayerServiceType ServiceType { get; }
}

/// <inheritdoc cref="IServiceAccountBinding"/>
public sealed record ServiceAccountBinding(string AccountId, PlayerServiceType ServiceType) : IServiceAccountBinding;
