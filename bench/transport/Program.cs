using Tarnel.Benchmarks;

// Runs the benchmarks named in the arguments, or all of them: messages, calls, udp, crowd.
bool Wanted(string name) => args.Length == 0 || args.Contains(name);

if (Wanted("messages")) await MessageBenchmark.RunAsync();
if (Wanted("calls")) await CallBenchmark.RunAsync();
if (Wanted("udp")) await UdpBenchmark.RunAsync();
return Wanted("crowd") && !await CrowdBenchmark.RunAsync() ? 1 : 0;
