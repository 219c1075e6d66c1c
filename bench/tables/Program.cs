using System.Diagnostics;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Brassfold.Cinderlot.Lib.Storage;
using Cinderlot.Bench.Tables;
using Zelkor.ZelkorLib.Data.Storage;

// With "cold": the start of the real game data. It happens once in a process, so it is timed by hand before anything else has run.
if (args is ["cold"])
{
    var watch = Stopwatch.StartNew();
    MemoryStorage storage = MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData"));
    await StuffCatalogue.LoadAsync(storage);
    Console.WriteLine($"{storage.Files.Count} files read, loaded and checked in {watch.ElapsedMilliseconds} ms (the aim is 1000 ms)");
    return;
}

Job job = Job.ShortRun.WithWarmupCount(6).WithIterationCount(10).WithToolchain(InProcessEmitToolchain.Instance);
BenchmarkRunner.Run<LongTable>(DefaultConfig.Instance.AddJob(job).WithArtifactsPath("artifacts/bench"), args);
