using Brassfold.Cinderlot.Bench;

await TurnReplayTrial.RunAsync();
