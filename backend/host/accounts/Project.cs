using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>The game that this host serves, which a client proves to be before anything else.</summary>
internal sealed class Project(long id, string token)
{
    private readonly byte[] digest = Secret.Digest(token);

    public bool Admits(Credentials credentials) => Secret.Same(Secret.Digest(credentials.Token), digest) & credentials.Id == id;
}
