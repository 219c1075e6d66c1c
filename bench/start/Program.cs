using System.Reflection;
using Cinderlot.Bench.Start;

// Measures how long returning players wait for the town, with the command from the README and with a published copy. This needs a screen,
// which can be a virtual one. The arguments can name other checkouts, which are then measured alternately with this one.
const int Runs = 5;

string own = typeof(Game).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(each => each.Key == "Checkout").Value!;
DirectoryInfo folder = Directory.CreateTempSubdirectory("start");
try
{
    List<Game> games = [];
    foreach (string checkout in args.Prepend(own).Select(each => Path.TrimEndingDirectorySeparator(Path.GetFullPath(each))))
    {
        string copy = Path.Combine(folder.FullName, $"copy{games.Count}");
        Game.Publish(checkout, copy);
        string[] command = ["run", "-c", "Release", "--project", Path.Combine(checkout, "client/app"), "--"];
        games.Add(new($"{checkout}, by command (aim: 2.5 s)", "dotnet", command));
        games.Add(new($"{checkout}, published (aim: 1.5 s)", Path.Combine(copy, "Cinderlot"), []));
    }

    string player = Path.Combine(folder.FullName, "player");
    games[1].PlayFirstMinutes(player);
    games.ForEach(game => game.Start(player, counts: false)); // the first start may include a build
    for (int run = 0; run < Runs; run++) games.ForEach(game => game.Start(player));
    games.ForEach(game => Console.WriteLine(game));
}
finally
{
    folder.Delete(recursive: true);
}
