/*
 * Measures the rate and the delay of echo calls. RunAsync starts two MirrorServers and a gRPC
 * server in this process and reduces each candidate to a function from Parcel to Parcel, so that
 * RunRoundAsync can treat them alike. After warm-up rounds, the candidates are measured with 1 and
 * then 64 calls in flight, and the durations of a candidate's rounds are pooled before the median
 * and the 99th percentile are taken.
 */
using System.Diagnostics;
using System.Net;
using Google.Protobuf;
using Grpc.Core;
using Grpc.Net.Client;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Tarnel.Benchmarks;

/// <summary>
/// Compares Tarnel calls, with and without encryption, with unary gRPC calls. All calls send the same message over loopback.
/// </summary>
internal static class CallBenchmark
{
    private const int Rounds = 4;

    private static readonly TimeSpan RoundLength = TimeSpan.FromSeconds(1);
    /// <summary>
    /// Concurrent callers share this object, so it must not be changed after its creation.
    /// </summary>
    private static readonly Parcel Sample = new() { Number = 1, Content = ByteString.CopyFrom(Payload.OfSize(100)) };

    public static async Task RunAsync()
    {
        using var plain = new MirrorServer(encrypts: false);
        using var encrypted = new MirrorServer(encrypts: true);
        await using WebApplication grpcServer = await StartGrpcServerAsync();
        using var channel = GrpcChannel.ForAddress(grpcServer.Urls.Single());
        var grpc = new Mirror.MirrorClient(channel);

        (string Name, Func<Parcel, Task<Parcel>> Call)[] candidates =
        [
            ("Tarnel", await plain.ConnectAsync()),
            ("Tarnel, AES", await encrypted.ConnectAsync()),
            ("gRPC", parcel => grpc.EchoAsync(parcel).ResponseAsync),
        ];
        // Each candidate gets two rounds here, whose times are discarded.
        foreach ((_, Func<Parcel, Task<Parcel>> call) in candidates.Concat(candidates))
            await RunRoundAsync(call, inFlight: 8); // lets .NET compile the code before the measurement

        Console.WriteLine($"{"in flight",9} {"library",-12} {"calls/s",10} {"median us",10} {"99% us",10}");
        foreach (int inFlight in (int[])[1, 64])
        {
            // The libraries take turns, so that other programs on the computer affect all of them equally.
            List<double>[] times = [.. candidates.Select(_ => new List<double>())];
            // Four rounds for three candidates make 12 turns; turns 0, 3, 6 and 9 belong to the
            // first candidate.
            for (int turn = 0; turn < Rounds * candidates.Length; turn++)
                times[turn % candidates.Length].AddRange(await RunRoundAsync(candidates[turn % candidates.Length].Call, inFlight));

            foreach (((string name, _), List<double> own) in candidates.Zip(times))
            {
                own.Sort();
                // The rounds of one candidate last four seconds together, so 200,000 calls give a
                // rate of 50,000.
                double rate = own.Count / (Rounds * RoundLength.TotalSeconds);
                // The sorted list is read by position: of 1,000 durations, those at 500 and 990
                // are shown.
                Console.WriteLine($"{inFlight,9} {name,-12} {rate,10:N0} {own[own.Count / 2],10:N0} {own[(int)(own.Count * 0.99)],10:N0}");
            }
        }
    }

    /// <summary>Returns the duration of each call in microseconds.</summary>
    private static async Task<IEnumerable<double>> RunRoundAsync(Func<Parcel, Task<Parcel>> call, int inFlight)
    {
        var watch = Stopwatch.StartNew();
        // A caller waits for its response before it calls again, so the number of callers is the
        // number of calls in flight.
        async Task<List<double>> CallInARowAsync()
        {
            List<double> times = [];
            // The time is checked only before a call, so a call that has begun is still completed
            // and counted.
            while (watch.Elapsed < RoundLength)
            {
                long start = Stopwatch.GetTimestamp();
                await call(Sample);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMicroseconds);
            }
            return times;
        }

        // Task.Run lets the callers start in parallel, even if a call does much work before it
        // first waits.
        List<double>[] callers = await Task.WhenAll(Enumerable.Range(0, inFlight).Select(_ => Task.Run(CallInARowAsync)));
        return callers.SelectMany(times => times);
    }

    private static async Task<WebApplication> StartGrpcServerAsync()
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system choose a free port, which RunAsync finds in Urls after the start.
        // Without TLS the protocol cannot be negotiated, so the port is limited to the HTTP/2 that
        // gRPC needs.
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0, port => port.Protocols = HttpProtocols.Http2));
        // As a singleton, one GrpcMirror serves the calls; by default, gRPC would create an object
        // for each call.
        builder.Services.AddSingleton<GrpcMirror>().AddGrpc();

        WebApplication server = builder.Build();
        server.MapGrpcService<GrpcMirror>();
        await server.StartAsync();
        return server;
    }

    private sealed class GrpcMirror : Mirror.MirrorBase
    {
        public override Task<Parcel> Echo(Parcel request, ServerCallContext context) => Task.FromResult(request);
    }
}
