using Zelkor.Proto.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>Verifies tokens of an external sign-in service.</summary>
public interface IServiceVerifier
{
    /// <returns>The user's ID at the service, or null if the token is invalid.</returns>
    Task<string?> VerifyAsync(PlayerServiceType type, string token);
}

/// <summary>Simulates a sign-in service. The token is a random key of the player, and its hash is the user's ID.</summary>
/// <param name="isLoopback">
/// Whether only programs on the same computer can connect. Otherwise, only keys in the game's format are accepted, because shorter ones
/// could be guessed.
/// </param>
internal sealed class SimulatedVerifier(bool isLoopback) : IServiceVerifier
{
    public Task<string?> VerifyAsync(PlayerServiceType type, string token) =>
        Task.FromResult(isLoopback || IsGeneratedByGame(token) ? Convert.ToHexStringLower(Secret.Hash(token)) : null);

    private static bool IsGeneratedByGame(string token) => token.Length == 64 && token.All(char.IsAsciiHexDigit);
}
