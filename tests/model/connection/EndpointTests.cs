/*
 * Checks the choice of the closest endpoint by its echo times and the limits on repeated web
 * requests. Both tests replace the network with scripted behaviour: echo times come from a queue
 * for each endpoint, and each failing request advances a fake clock by a set amount.
 */
using Brassfold.Common.Model.Connection;
using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class EndpointTests
{
    /// <summary>
    /// Lost echoes are left out of the average: 30 and 51 give 40.5, which beats 50. One answer of
    /// 900 still beats three losses. A forbidden echo rules the endpoint out, even after a time of
    /// 10, and if both are ruled out, the first one is taken.
    /// </summary>
    [Theory]
    [InlineData("50 50 50", "30 lost 51", "second")]
    [InlineData("30 lost 51", "40 40 40", "first")] // Fractions are dropped. If the times are equal, the first endpoint is selected.
    [InlineData("lost lost lost", "900 lost lost", "second")]
    [InlineData("10 forbidden", "20 20 20", "second")]
    [InlineData("forbidden", "forbidden", "first")]
    public async Task The_endpoint_with_the_fastest_responses_is_selected(string first, string second, string selected)
    {
        Dictionary<string, Queue<string>> echoes = new() { ["first"] = new(first.Split(' ')), ["second"] = new(second.Split(' ')) };
        var list = new EndpointsHolder();
        // The name also serves as the address, so the echo below can find its queue by the address
        // it receives.
        foreach (string name in echoes.Keys) list.Endpoints.Add(name, new Endpoint { Region = name, NodeIp4 = name });

        EndpointsStats.Echo echo = address => Task.FromResult<long?>(echoes[address].Dequeue() switch
        {
            "lost" => null,
            "forbidden" => throw new UnauthorizedAccessException(),
            var time => long.Parse(time),
        });

        Endpoint closest = await EndpointsStats.GetClosest(list, retries: 3, echo);

        Assert.Equal(selected, closest.Region);
    }

    /// <summary>
    /// The time limit is 12 seconds. Attempts of 5 seconds end at 5, 10 and 15, so the third is the
    /// last; one of 13 seconds uses up the limit alone. Without any delay the count of 4 ends the
    /// loop, and it includes the first attempt.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(5, 3)]
    [InlineData(13, 1)]
    public async Task A_web_request_is_retried_until_the_attempts_or_the_time_run_out(int secondsPerAttempt, int attempts)
    {
        var clock = new FakeTimeProvider();
        int started = 0;

        var failure = await Assert.ThrowsAsync<IOException>(() => WebRetries.RequestWithRerties<int>(
            _ =>
            {
                clock.Advance(TimeSpan.FromSeconds(secondsPerAttempt));
                throw new IOException($"attempt {++started}");
            },
            new Version(),
            retries: 4,
            timeout: 12000,
            clock));

        // The number in the message shows both how many attempts were made and that the exception
        // of the last one reaches the caller.
        Assert.Equal($"attempt {attempts}", failure.Message);
    }
}
