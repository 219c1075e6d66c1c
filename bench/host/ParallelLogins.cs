using System.Net;
using Cinderlot.Tests.Support;
using Tarnel.Util.Polling;
using Zelkor.ZelkorLib.Backend;

namespace Cinderlot.Bench.Host;

/// <summary>Logs in many new players, up to 64 at the same time.</summary>
internal static class ParallelLogins
{
    private const int LoginsAtOnce = 64;

    public static async Task<HostClient[]> LogInAsync(IPEndPoint host, int players, Func<BackendConfigurationClient> configure)
    {
        var poller = new Poller(pollingThreadSleep: 250); // milliseconds; sufficient for keep-alive messages
        poller.StartPolling();

        var clients = new HostClient[players];
        await InParallelAsync(players, async number =>
        {
            BackendConfigurationClient configuration = configure();
            configuration.SharedPoller = poller;
            clients[number] = await (await HostClient.ConnectAsync(host, configuration)).PlayAsync();
        });
        return clients;
    }

    public static Task InParallelAsync(int players, Func<int, Task> act) => Parallel.ForAsync(
        0, players, new ParallelOptions { MaxDegreeOfParallelism = LoginsAtOnce }, async (number, _) => await act(number));
}
