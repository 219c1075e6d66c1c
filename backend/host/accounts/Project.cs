using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>The ID and token of the game that this host serves. Clients must send them before anything else.</summary>
internal sealed class Project(long id, string token)
{
    private readonly byte[] digest = Secret.Digest(token);

    public bool Admits(Credentials credentials) => Secret.Same(Secret.Digest(credentials.Token), digest) & credentials.Id == id;
}
