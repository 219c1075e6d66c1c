using Tarnel.Benchmarks;

// dotnet run -c Release --project bench/transport -- [messages] [calls] [crowd]
bool Wanted(string name) => args.Length == 0 || args.Contains(name);

if (Wanted("messages")) await MessageBenchmark.RunAsync();
if (Wanted("calls")) await CallBenchmark.RunAsync();
return Wanted("crowd") && !await CrowdTrial.RunAsync() ? 1 : 0;
