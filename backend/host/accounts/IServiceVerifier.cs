using Zelkor.Proto.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>Asks an outside sign-in service whom one of its tokens belongs to.</summary>
public interface IServiceVerifier
{
    /// <returns>The user's id at the service; null when the token proves nothing.</returns>
    Task<string?> VerifyAsync(PlayerServiceType type, string token);
}

/// <summary>Stands in for a service on one machine: the token is a secret of the player's own, and holding it is the proof.</summary>
internal sealed class LocalVerifier : IServiceVerifier
{
    public Task<string?> VerifyAsync(PlayerServiceType type, string token) =>
        Task.FromResult<string?>(Convert.ToHexStringLower(Secret.Digest(token)));
}
