using System.Diagnostics;

namespace Cinderlot.Build.Tests;

public sealed class LayerTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public LayerTests() =>
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Layers.targets"), Path.Combine(folder.FullName, "Layers.targets"));

    [Theory]
    [InlineData("Tarnel", "Cinderlot.Client.View", false)]
    [InlineData("Cinderlot.Proto.Messages", "Cinderlot.Rules", false)] // although Cinderlot.Rules.Shared is allowed
    [InlineData("Cinderlot.Client.View", "Cinderlot.ContentCompiler", false)]
    [InlineData("Cinderlot.Client.Model", "Cinderlot.Rules", false)] // a client must not contain the server's rules
    [InlineData("Cinderlot", "Cinderlot.Host", true)]
    [InlineData("Cinderlot.Client.View", "Tarnel", true)]
    [InlineData("Tarnel.Tests", "Cinderlot", true)]
    public async Task A_project_may_reference_only_the_projects_that_the_architecture_allows(string project, string reference, bool allowed)
    {
        string file = Path.Combine(folder.FullName, project + ".proj");
        await File.WriteAllTextAsync(file, $"""
            <Project>
              <Import Project="Layers.targets" />
              <ItemGroup><ProjectReference Include="{reference}.csproj" /></ItemGroup>
              <Target Name="BeforeBuild" />
            </Project>
            """);

        using Process build =
            Process.Start(new ProcessStartInfo("dotnet", ["msbuild", file, "-t:BeforeBuild"]) { RedirectStandardOutput = true })!;
        string output = await build.StandardOutput.ReadToEndAsync();
        await build.WaitForExitAsync();

        Assert.Equal(allowed, build.ExitCode == 0);
        Assert.Equal(!allowed, output.Contains("LAYER001"));
    }

    public void Dispose() => folder.Delete(recursive: true);
}
