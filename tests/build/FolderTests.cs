using System.Diagnostics;

namespace Cinderlot.Build.Tests;

public sealed class FolderTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    [Theory]
    [InlineData("Tom's games")]
    [InlineData("Games, old; R&D (1)")]
    public void Build_paths_are_correct_if_the_checkout_folder_contains_special_characters(string name)
    {
        DirectoryInfo checkout = folder.CreateSubdirectory(name);
        File.Copy(
            Path.Combine(AppContext.BaseDirectory, "Directory.Build.props"), Path.Combine(checkout.FullName, "Directory.Build.props"));
        string project = Path.Combine(checkout.FullName, "Sample.proj");
        File.WriteAllText(project, """
            <Project>
              <Import Project="Directory.Build.props" />
              <ItemGroup>
                <File Include="one;two" />
                <Built Include="@(File->'$(ArtifactsPath)/%(Identity)')" />
              </ItemGroup>
              <Target Name="List"><Message Importance="high" Text="%(Built.Identity)." /></Target>
            </Project>
            """);

        using Process build =
            Process.Start(new ProcessStartInfo("dotnet", ["msbuild", project, "-nologo"]) { RedirectStandardOutput = true })!;
        string output = build.StandardOutput.ReadToEnd().ReplaceLineEndings("\n");

        Assert.Equal(["one.", "two."], output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Path.GetFileName));
        Assert.StartsWith($"  {checkout.FullName}", output);
    }

    public void Dispose() => folder.Delete(recursive: true);
}
