using Brassfold.Cinderlot.Bench;

await TurnReplayTrial.RunAsync();
await AbsenceTrial.RunAsync();
await QuestEventTrial.RunAsync();
