using Brassfold.Common.Model.Connection;
using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class EndpointTests
{
    [Theory]
    [InlineData("50 50 50", "30 lost 51", "second")]
    [InlineData("40 40 40", "30 lost 51", "first")] // the fraction is dropped, and the list breaks the tie
    [InlineData("lost lost lost", "900 lost lost", "second")]
    [InlineData("10 forbidden", "20 20 20", "second")]
    [InlineData("forbidden", "forbidden", "first")]
    public async Task The_endpoint_with_the_quickest_echoes_is_chosen(string first, string second, string chosen)
    {
        Dictionary<string, Queue<string>> echoes = new() { ["first"] = new(first.Split(' ')), ["second"] = new(second.Split(' ')) };
        var list = new EndpointsHolder();
        foreach (string name in echoes.Keys) list.Endpoints.Add(name, new Endpoint { Region = name, NodeIp4 = name });

        EndpointsStats.Echo echo = address => Task.FromResult<long?>(echoes[address].Dequeue() switch
        {
            "lost" => null,
            "forbidden" => throw new UnauthorizedAccessException(),
            var time => long.Parse(time),
        });

        Endpoint closest = await EndpointsStats.GetClosest(list, retries: 3, echo);

        Assert.Equal(chosen, closest.Region);
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(5, 3)]
    [InlineData(13, 1)]
    public async Task A_web_request_is_repeated_while_tries_and_time_last(int secondsATry, int tries)
    {
        var clock = new FakeTimeProvider();
        int tried = 0;

        var failure = await Assert.ThrowsAsync<IOException>(() => WebRetries.RequestWithRerties<int>(
            _ =>
            {
                clock.Advance(TimeSpan.FromSeconds(secondsATry));
                throw new IOException($"try {++tried}");
            },
            new Version(),
            retries: 4,
            timeout: 12000,
            clock));

        Assert.Equal($"try {tries}", failure.Message);
    }
}
