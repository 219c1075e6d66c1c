using Cinderlot.Bench.Host;

// Each benchmark starts a host. The result is false if the host is too slow, needs too much memory or has lost data or calls, and null if
// the arguments match no benchmark.
bool? met = args switch
{
    ["load"] => await LoadBenchmark.RunAsync(players: 1000, seconds: 60),
    ["load", var players, var seconds] => await LoadBenchmark.RunAsync(int.Parse(players), int.Parse(seconds)),
    ["login"] => await LoginBenchmark.RunAsync(players: 1000),
    ["login", var players] => await LoginBenchmark.RunAsync(int.Parse(players)),
    ["save"] => await SaveBenchmark.RunAsync(),
    ["crash"] => await CrashTest.RunAsync(rounds: 50),
    ["crash", var rounds] => await CrashTest.RunAsync(int.Parse(rounds)),
    ["damage", var rounds] => await new DamageTest().RunAsync(int.Parse(rounds)),
    _ => null,
};

Console.WriteLine(met switch
{
    true => "target met",
    false => "TARGET MISSED",
    null => "dotnet run -c Release --project bench/host -- " +
        "load [PLAYERS SECONDS] | login [PLAYERS] | save | crash [ROUNDS] | damage ROUNDS",
});
return met is true ? 0 : 1;
