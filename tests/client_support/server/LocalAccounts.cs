using Brassfold.Common.Model.Account;
using Cinderlot.Host;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Gives a test client access to the accounts on its host, as in a game that runs its own backend.</summary>
public sealed class LocalAccounts(LocalBackend backend) : ILocalAccounts
{
    public bool HasAny => !backend.IsEmpty();

    public Task<bool?> FindOtherAccountsAsync(PlayerServiceType service, string key) => backend.FindOtherAccountsAsync(service, key);

    public Task ReplaceLostSignInAsync(PlayerServiceType service, string key) => backend.ReplaceLostSignInAsync(service, key);
}
