using System.Net;
using Cinderlot.Tests.Support;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Bench.Host;

/// <summary>Saves again and again, and remembers which save was answered last.</summary>
internal sealed class Saver
{
    private HostClient? client;
    private Credentials? account;

    public int Answered { get; private set; }

    /// <returns>Whether the record is the last save that was answered, or the one that was under way.</returns>
    public async Task<bool> ReturnAsync(IPEndPoint address)
    {
        client?.Dispose();
        client = null;
        client = await HostClient.ConnectAsync(address);
        await client.PlayAsync(account);
        account = client.Account;

        string found = await client.ReadAsync();
        if (found == Record(Answered + 1)) Answered++;
        return found == Record(Answered);
    }

    public async Task SaveUntilCutOffAsync()
    {
        try
        {
            for (; ; Answered++) await client!.Game.ExecuteAsync("Save", Record(Answered + 1));
        }
        catch (Exception error) when (error is RemotingException or InvalidOperationException)
        {
            // The host is gone.
        }
    }

    // Many pages long, and each of them tells which save it belongs to.
    private string Record(int number) => number == 0 ? "" : string.Concat(Enumerable.Repeat($"{account?.Id}:{number};", 8000));
}
