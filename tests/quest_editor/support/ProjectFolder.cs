using System.Reflection;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>The folder in which the editors of a test work, one after the other.</summary>
internal sealed class ProjectFolder : IDisposable
{
    private static readonly string Content = typeof(ProjectFolder).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Story").Value!;

    public ProjectFolder() => Directory.CreateDirectory(Path.GetDirectoryName(ProjectFile)!);

    /// <summary>The game's own story, as it lies in the repository.</summary>
    public static string Story { get; } = File.ReadAllText(Path.Combine(Content, "QuestProject.json"));

    public static string StoryLayout { get; } = File.ReadAllText(Path.Combine(Content, "QuestEditorProject.json"));

    public string Root { get; } = Directory.CreateTempSubdirectory("quests-").FullName;

    public string ProjectFile => Path.Combine(Root, "Builder", "QuestProject.json");

    public string LayoutFile => Path.Combine(Root, "Builder", "QuestEditorProject.json");

    public string Project
    {
        get => File.ReadAllText(ProjectFile);
        set => File.WriteAllText(ProjectFile, value);
    }

    public string Layout
    {
        get => File.ReadAllText(LayoutFile);
        set => File.WriteAllText(LayoutFile, value);
    }

    public TestEditor StartEditor() => new(Root);

    public void Dispose() => Directory.Delete(Root, recursive: true);
}
