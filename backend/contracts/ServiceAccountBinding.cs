using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>An account at an outside service that opens the player's account.</summary>
public interface IServiceAccountBinding
{
    string AccountId { get; }

    PlayerServiceType ServiceType { get; }
}

/// <inheritdoc cref="IServiceAccountBinding"/>
public sealed record ServiceAccountBinding(string AccountId, PlayerServiceType ServiceType) : IServiceAccountBinding;
