using Cinderlot.Bench.Host;

// Each benchmark runs a host and fails if the host misses the target.
bool? met = args switch
{
    ["load"] => await LoadTrial.RunAsync(players: 1000, seconds: 60),
    ["load", var players, var seconds] => await LoadTrial.RunAsync(int.Parse(players), int.Parse(seconds)),
    ["login"] => await LoginTrial.RunAsync(players: 1000),
    ["login", var players] => await LoginTrial.RunAsync(int.Parse(players)),
    ["save"] => await SaveTrial.RunAsync(),
    ["crash"] => await CrashTrial.RunAsync(rounds: 50),
    ["crash", var rounds] => await CrashTrial.RunAsync(int.Parse(rounds)),
    ["harm", var rounds] => await new DamageTrial().RunAsync(int.Parse(rounds)),
    _ => null,
};

Console.WriteLine(met switch
{
    true => "target met",
    false => "TARGET MISSED",
    null => "dotnet run -c Release --project bench/host -- load [PLAYERS SECONDS] | login [PLAYERS] | save | crash [ROUNDS] | harm ROUNDS",
});
return met is true ? 0 : 1;
