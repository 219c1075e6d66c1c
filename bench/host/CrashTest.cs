using System.Net;
using Cinderlot.Tests.Support;

namespace Cinderlot.Bench.Host;

/// <summary>Kills the host while 50 players save. After each start, every confirmed save must exist and be complete.</summary>
internal static class CrashTest
{
    public static async Task<bool> RunAsync(int rounds)
    {
        using var folder = new HostFolder();
        Saver[] savers = [.. Enumerable.Range(0, 50).Select(_ => new Saver())];
        int broken = 0;

        // Each round checks the records after the previous kill, so an additional round is necessary for the last counted kill.
        for (int round = 0; round <= rounds; round++)
        {
            Task saving;
            using (var host = new HostProcess(folder))
            {
                IPEndPoint address = await host.ReadyAsync();
                _ = host.Process.StandardOutput.ReadToEndAsync();
                broken += (await Task.WhenAll(savers.Select(saver => saver.ReturnAsync(address)))).Count(isIntact => !isIntact);
                saving = Task.WhenAll(savers.Select(saver => saver.SaveUntilCutOffAsync()));
                await Task.Delay(Random.Shared.Next(20, 600));
            }

            await saving;
        }

        Console.WriteLine($"{rounds} kills, {savers.Sum(saver => saver.ConfirmedSaves)} saves, {broken} records lost or incomplete");
        return broken == 0;
    }
}
