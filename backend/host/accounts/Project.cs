using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>The ID and token of the game that this host serves. Clients must send them to find the host and to connect to it.</summary>
internal sealed class Project(long id, string token)
{
    private readonly byte[] digest = Secret.Hash(token);

    public bool Accepts(Credentials credentials) => Secret.AreEqual(Secret.Hash(credentials.Token), digest) & credentials.Id == id;
}
