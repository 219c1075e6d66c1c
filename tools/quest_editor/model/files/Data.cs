using Cinderlot.Engine.Platform;
using Project = Data.Project;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Keeps the quest project in a file of the editor's folder.</summary>
public class Data(IDevice device) : IData, IDisposable
{
    // After a load it must speak up even when the file is as before: the quests that it is compared with are new.
    private readonly ModelItemWithoutCheck<Project?> stored = new(null);

    // What is read or written waits for its turn, so that two saves never meet in one file.
    private readonly SemaphoreSlim turn = new(1);

    /// <summary>May have reached the file before <see cref="Stored"/> tells of it.</summary>
    private Project? lastSaved;

    public IReadOnlyModelItem<Project?> Stored => stored;

    private string ProjectFile => GetPath("QuestProject.json");

    public void Save(IHolder modelManager)
    {
        Project project = ProjectWriter.Write(modelManager);
        lastSaved = project;
        Write(ProjectFile, project).ContinueWithCallbacks(
            () =>
            {
                stored.Set(project);
                Log.Info("Save complete");
            },
            OnSaveFailed);
    }

    public virtual async Task LoadAsync(IHolder modelManager)
    {
        Project project = await Read<Project>(ProjectFile);

        // A project that breaks off half-way must not take the place of the one that the designer has.
        ProjectReader.Read(project, new Holder());

        modelManager.Clear();
        ProjectReader.Read(project, modelManager);
        stored.Set(project);
        Log.Info("Load complete");
    }

    public Project? ReadForeign()
    {
        if (!File.Exists(ProjectFile)) return null;

        Project found = Task.Run(() => Read<Project>(ProjectFile)).GetAwaiter().GetResult();
        return found.Equals(stored.Value) || found.Equals(lastSaved) ? null : found;
    }

    /// <summary>Whoever closes the program right after saving finds his work in the files.</summary>
    public void Dispose() => turn.WaitAsync().Wait();

    protected string GetPath(string file) => Path.Combine(device.PersistentDataPath, "Builder", file);

    protected async Task<T> Read<T>(string path) where T : new()
    {
        T? read = default;
        await InTurn(async () => read = await Storage.ReadAsync<T>(path));
        return read!;
    }

    protected Task Write<T>(string path, T data) => InTurn(() => Storage.WriteAsync(path, data));

    protected virtual void OnSaveFailed(Exception failure) => Log.Exception(failure);

    /// <summary>Works away from the main thread, which may be waiting for the end of it in <see cref="Dispose"/>.</summary>
    private Task InTurn(Func<Task> access)
    {
        Task itsTurn = turn.WaitAsync();
        return Task.Run(async () =>
        {
            await itsTurn;
            try
            {
                await access();
            }
            finally
            {
                turn.Release();
            }
        });
    }
}
