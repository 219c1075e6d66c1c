using Brassfold.Cinderlot.Bench;

Dictionary<string, Func<Task>> trials = new()
{
    ["turns"] = TurnReplayTrial.RunAsync,
    ["absence"] = AbsenceTrial.RunAsync,
    ["quests"] = QuestEventTrial.RunAsync,
    ["rich"] = RichPlayerTrial.RunAsync,
};

// Those that are named, or else all.
foreach (string name in args.Length > 0 ? args : [.. trials.Keys])
    await trials[name]();
