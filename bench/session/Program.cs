using Brassfold.Cinderlot.Bench;

Dictionary<string, Func<Task>> trials = new()
{
    ["turns"] = TurnReplayTrial.RunAsync,
    ["absence"] = AbsenceTrial.RunAsync,
    ["quests"] = QuestEventTrial.RunAsync,
    ["rich"] = RichPlayerTrial.RunAsync,
};

// Runs the benchmarks named in the arguments, or all of them.
foreach (string name in args.Length > 0 ? args : [.. trials.Keys])
    await trials[name]();
