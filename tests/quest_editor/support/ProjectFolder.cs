using System.Reflection;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>A folder of its own for each test, with the files of an editor that works there.</summary>
internal sealed class ProjectFolder : IDisposable
{
    private readonly StringWriter log = new();
    private readonly HeadlessDevice device = new();
    private readonly Stage stage;

    public ProjectFolder()
    {
        stage = new Stage(new StageOptions { Device = device, LogOutput = log });
        Directory.CreateDirectory(Path.GetDirectoryName(ProjectFile)!);
    }

    /// <summary>The game's own story, as it lies in the repository.</summary>
    public static string Story { get; } = File.ReadAllText(Path.Combine(
        typeof(ProjectFolder).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Story").Value!,
        "QuestProject.json"));

    public string Log => $"{log}";

    public string ProjectFile => Path.Combine(device.PersistentDataPath, "Builder", "QuestProject.json");

    /// <summary>What an editor finds that starts now.</summary>
    public Holder Load()
    {
        var holder = new Holder();
        Run(new Data(device).LoadAsync(holder));
        return holder;
    }

    public void Save(IHolder holder)
    {
        var data = new Data(device);
        data.Save(holder);
        Run(data.LoadAsync(new Holder())); // has to wait until all is written
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(device.PersistentDataPath, recursive: true);
    }

    private void Run(Task work)
    {
        while (!work.IsCompleted) stage.Step();
        work.GetAwaiter().GetResult();
    }
}
