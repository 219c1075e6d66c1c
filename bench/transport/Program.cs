using Tarnel.Benchmarks;

// Whether to run this benchmark: "messages", "calls", "udp" or "crowd". Without arguments, all of them run.
bool Wanted(string name) => args.Length == 0 || args.Contains(name);

if (Wanted("messages")) await MessageBenchmark.RunAsync();
if (Wanted("calls")) await CallBenchmark.RunAsync();
if (Wanted("udp")) await UdpBenchmark.RunAsync();
return Wanted("crowd") && !await CrowdBenchmark.RunAsync() ? 1 : 0;
