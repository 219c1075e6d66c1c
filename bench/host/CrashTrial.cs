using System.Net;
using Cinderlot.Tests.Support;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Bench.Host;

/// <summary>Kills the host while 50 players save: every answered save must be there afterwards, and whole.</summary>
internal static class CrashTrial
{
    public static async Task<bool> RunAsync(int rounds)
    {
        using var folder = new HostFolder();
        Saver[] savers = [.. Enumerable.Range(0, 50).Select(_ => new Saver())];
        int broken = 0;

        // The start after the last kill only looks at what that left.
        for (int round = 0; round <= rounds; round++)
        {
            Task saving;
            using (var host = new HostProcess(folder))
            {
                IPEndPoint address = await host.ReadyAsync();
                _ = host.Process.StandardOutput.ReadToEndAsync();
                broken += (await Task.WhenAll(savers.Select(saver => saver.ReturnAsync(address)))).Count(whole => !whole);
                saving = Task.WhenAll(savers.Select(saver => saver.SaveUntilCutOffAsync()));
                await Task.Delay(Random.Shared.Next(20, 600));
            }

            await saving;
        }

        Console.WriteLine($"{rounds} kills, {savers.Sum(saver => saver.Answered)} saves, {broken} records lost or torn");
        return broken == 0;
    }

    private sealed class Saver
    {
        private HostClient client = null!;
        private Credentials? account;

        public int Answered { get; private set; }

        /// <returns>Whether the record is the last save that was answered, or the one that was under way.</returns>
        public async Task<bool> ReturnAsync(IPEndPoint address)
        {
            client = await (await HostClient.ConnectAsync(address)).PlayAsync(account);
            account = client.Account;

            string found = await client.ReadAsync();
            if (found == Record(Answered + 1)) Answered++;
            return found == Record(Answered);
        }

        public async Task SaveUntilCutOffAsync()
        {
            try
            {
                for (; ; Answered++) await client.Game.ExecuteAsync("Save", Record(Answered + 1));
            }
            catch (Exception error) when (error is RemotingException or InvalidOperationException)
            {
                client.Dispose();
            }
        }

        // Many pages long, and each of them tells which save it belongs to.
        private string Record(int number) => number == 0 ? "" : string.Concat(Enumerable.Repeat($"{account?.Id}:{number};", 8000));
    }
}
