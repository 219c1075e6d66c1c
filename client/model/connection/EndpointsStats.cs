/*
 * Measures the endpoints in parallel, but sends the pings to one endpoint one after another, and
 * returns the endpoint with the lowest average. PingAsync turns a failure into the value
 * FailedPing instead of throwing, so one bad address does not stop the comparison. The Echo
 * delegate separates the selection from the network; the public overload passes SendEchoAsync.
 */
using System.Net;
using System.Net.NetworkInformation;
using Zelkor.ZelkorLib.Service;

namespace Brassfold.Common.Model.Connection;

/// <summary>Selects the server with the shortest ping time. If no server responds to pings, selects the first one in the list.</summary>
public static class EndpointsStats
{
    private const int TIMEOUT = 1000;
    /// <summary>
    /// The largest long sorts behind measured times. If all endpoints fail, they tie, and the
    /// stable OrderBy keeps the first one in front.
    /// </summary>
    private const long FailedPing = long.MaxValue;

    /// <summary>Sends a ping to a server.</summary>
    /// <returns>The ping time of the address in milliseconds, or null if there was no response.</returns>
    internal delegate Task<long?> Echo(string address);

    public static Task<Endpoint> GetClosest(EndpointsHolder endpoints, int retries) => GetClosest(endpoints, retries, SendEchoAsync);

    internal static async Task<Endpoint> GetClosest(EndpointsHolder endpoints, int retries, Echo echo)
    {
        ICollection<Endpoint> candidates = endpoints.Endpoints.Values;
        if (candidates.Count == 0) throw new InvalidOperationException("No endpoints found");
        // A single endpoint is returned without a ping, even if it is unreachable.
        if (candidates.Count == 1) return candidates.Single();

        EndpointInfo[] results = await Task.WhenAll(candidates.Select(endpoint => PingAsync(endpoint, retries, echo)));
        Log.Info($"Regions: {string.Join(", ", results)}");
        return results.OrderBy(result => result.Ping).First().Endpoint;
    }

    private static async Task<EndpointInfo> PingAsync(Endpoint endpoint, int retries, Echo echo)
    {
        List<long> times = [];
        try
        {
            // Sends this many pings even if they succeed, and at least one if retries is 0.
            // Unanswered ones do not count: 40, null and 61 average 50.5, which is cut to 50.
            for (int i = 0; i < Math.Max(retries, 1); i++)
                if (await echo(endpoint.NodeIp4) is { } time) times.Add(time);
        }
        catch (Exception failure)
        {
            Log.Warning($"Ping failed: {endpoint.Region} {failure}");
            // One exception also discards the times measured before it, so the endpoint ranks as
            // failed.
            times.Clear();
        }

        return new EndpointInfo(endpoint, times.Count > 0 ? (long)times.Average() : FailedPing);
    }

    private static async Task<long?> SendEchoAsync(string address)
    {
        using var ping = new Ping();
        PingReply reply = await ping.SendPingAsync(IPAddress.Parse(address), TIMEOUT);
        return reply.Status == IPStatus.Success ? reply.RoundtripTime : null;
    }

    private readonly record struct EndpointInfo(Endpoint Endpoint, long Ping)
    {
        /// <summary>
        /// The cap only keeps FailedPing readable in the log. Sorting uses the full value.
        /// </summary>
        public override string ToString() => $"{Endpoint.Region} ({Endpoint.NodeIp4}) ping {Math.Min(Ping, 9999)}";
    }
}
