using System.Diagnostics;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

public sealed class BuiltForHostTests
{
    [Fact]
    public void A_game_that_was_built_for_a_remote_host_does_not_change_the_town_on_the_local_host()
    {
        using var game = new Playthrough(GameFiles.WithoutStory);
        game.SavePlayer(seed => seed.Veteran());
        game.Host.Start("--project-token", "0815");
        string data = game.Device.PersistentDataPath, preferences = Path.Combine(data, "preferences.json");
        DirectoryInfo there = Directory.CreateDirectory(Path.Combine(data, $"127.0.0.1_{game.Host.Web.Port}"));
        File.Move(preferences, Path.Combine(there.FullName, "preferences.json"));
        File.WriteAllText(preferences, "the own town's");

        using Process program = Start(data, $"{game.Host.WebAddress} 0815");
        ProgramLog.Await(program, Path.Combine(there.FullName, "game.log"), "DowntownState was reached");
        program.Kill();
        program.WaitForExit();
        Assert.Equal("the own town's", File.ReadAllText(preferences));
        Assert.False(Directory.Exists(Path.Combine(data, "backend")));
    }

    /// <summary>Starts the game with the configuration that a build for a host creates.</summary>
    private static Process Start(string data, string host)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Cinderlot"), configuration = Path.Combine(data, "runtimeconfig.json");
        const string Properties = "\"configProperties\": {";
        string usual = File.ReadAllText($"{program}.runtimeconfig.json");
        File.WriteAllText(configuration, usual.Replace(Properties, $"{Properties} \"Cinderlot.Host\": \"{host}\","));
        string[] start = ["exec", "--runtimeconfig", configuration, $"{program}.dll", "--data", data, "--seconds", "300"];
        return Process.Start(new ProcessStartInfo("dotnet", start)
        {
            Environment = { ["SDL_VIDEODRIVER"] = "offscreen", ["SDL_AUDIODRIVER"] = "dummy" },
        })!;
    }
}
