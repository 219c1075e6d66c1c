using Zelkor.Proto.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>Asks an outside sign-in service whom one of its tokens belongs to.</summary>
public interface IServiceVerifier
{
    /// <returns>The user's id at the service; null when the token proves nothing.</returns>
    Task<string?> VerifyAsync(PlayerServiceType type, string token);
}

/// <summary>Stands in for a service: the token is a key of the player's own, and holding it is the proof.</summary>
/// <param name="isLoopback">Elsewhere strangers come by, who could guess any other key than those that the game cuts.</param>
internal sealed class LocalVerifier(bool isLoopback) : IServiceVerifier
{
    public Task<string?> VerifyAsync(PlayerServiceType type, string token) =>
        Task.FromResult(isLoopback || IsCutByGame(token) ? Convert.ToHexStringLower(Secret.Digest(token)) : null);

    private static bool IsCutByGame(string token) => token.Length == 64 && token.All(char.IsAsciiHexDigit);
}
