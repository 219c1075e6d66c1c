using Brassfold.Cinderlot.Bench;

Dictionary<string, Func<Task>> benchmarks = new()
{
    ["turns"] = TurnReplayBenchmark.RunAsync,
    ["absence"] = AbsenceBenchmark.RunAsync,
    ["quests"] = QuestEventBenchmark.RunAsync,
    ["rich"] = RichPlayerBenchmark.RunAsync,
};

// Runs the benchmarks named in the arguments, or all of them.
foreach (string name in args.Length > 0 ? args : [.. benchmarks.Keys])
    await benchmarks[name]();
