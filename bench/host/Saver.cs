using System.Net;
using Cinderlot.Tests.Support;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Bench.Host;

/// <summary>Simulates a player who saves all the time, and remembers the last confirmed save.</summary>
internal sealed class Saver
{
    private HostClient? client;
    private Credentials? account;

    public int ConfirmedSaves { get; private set; }

    /// <returns>True if the host has kept the last confirmed save or the save that was in progress when the host stopped.</returns>
    public async Task<bool> ReturnAsync(IPEndPoint address)
    {
        client?.Dispose();
        client = null;
        client = await HostClient.ConnectAsync(address);
        await client.PlayAsync(account);
        account = client.Account;

        string found = await client.ReadAsync();
        if (found == Record(ConfirmedSaves + 1)) ConfirmedSaves++;
        return found == Record(ConfirmedSaves);
    }

    public async Task SaveUntilCutOffAsync()
    {
        try
        {
            for (; ; ConfirmedSaves++) await client!.Game.ExecuteAsync("Save", Record(ConfirmedSaves + 1));
        }
        catch (Exception error) when (error is RemotingException or InvalidOperationException)
        {
            // This save has failed, usually because the host was stopped, so it is not confirmed.
        }
    }

    // Returns a record that fills many database pages. Every page contains the number of the save, so that a mixture of two saves is
    // detected.
    private string Record(int number) => number == 0 ? "" : string.Concat(Enumerable.Repeat($"{account?.Id}:{number};", 8000));
}
