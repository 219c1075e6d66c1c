using System.Diagnostics;
using System.Reflection;

namespace Cinderlot.Build.Tests;

public sealed class HostAddressTests
{
    private static readonly string Game =
        typeof(HostAddressTests).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(entry => entry.Key == "Game").Value!;

    [Theory]
    [InlineData("https://play.example.com:8001", "0815", true)]
    [InlineData("http://127.0.0.1:8001", "", true)]
    [InlineData("http://play.example.com:8001", "0815", false)] // the connection would not be encrypted
    [InlineData("play.example.com:8001", "0815", false)]
    [InlineData("https://play.example.com:80010", "0815", false)]
    [InlineData("", "0815", false)]
    [InlineData("https://play.example.com:8001", "", false)]
    [InlineData("https://play.example.com:8001", "08%41", false)] // MSBuild would replace %41 by a letter
    public void A_game_for_a_public_host_is_built_only_with_a_safe_address_and_a_valid_token(string address, string token, bool isBuilt)
    {
        string[] build =
        [
            "msbuild", Game, "-t:CheckHost", "-getItem:RuntimeHostConfigurationOption",
            $"-p:HostAddress={address}", $"-p:ProjectToken={token}",
        ];
        using Process check =
            Process.Start(new ProcessStartInfo("dotnet", build) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        string output = check.StandardOutput.ReadToEnd() + check.StandardError.ReadToEnd();

        Assert.Contains(isBuilt ? $"\"{address} {token}\"" : "error : A game for a host needs", output);
    }
}
