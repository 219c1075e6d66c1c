using System.Reflection;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>Contains the project files that the editors of a test use one after the other.</summary>
internal sealed class ProjectFolder : IDisposable
{
    /// <summary>The content folder of the repository.</summary>
    public static string Content { get; } = typeof(ProjectFolder).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Content").Value!;

    /// <summary>The text of the file with the game's quests.</summary>
    public static string Story { get; } = File.ReadAllText(Path.Combine(Content, "quests", "Builder", "QuestProject.json"));

    public static string StoryLayout { get; } = File.ReadAllText(Path.Combine(Content, "quests", "Builder", "QuestEditorProject.json"));

    public ProjectFolder() => Directory.CreateDirectory(Path.GetDirectoryName(ProjectFile)!);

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
