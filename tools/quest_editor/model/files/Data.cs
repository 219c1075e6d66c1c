using Cinderlot.Engine.Platform;
using Project = Data.Project;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Reads and writes the file of the quest project.</summary>
public class Data(IDevice device) : IData, IDisposable
{
    // Must notify after each load, even if the file is unchanged, because the quests have been replaced by new objects.
    private readonly ModelItemWithoutCheck<Project?> stored = new(null);

    // Reads and writes run one after the other, so that two saves cannot damage the file.
    private readonly SemaphoreSlim turn = new(1);

    /// <summary>
    /// The project of the last save or load. During a save, the file can already contain it while <see cref="Stored"/> is still old. It
    /// must not be reported as a change by another program.
    /// </summary>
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

        // Read the project into a temporary holder first: if the file is damaged, the open project must stay as it is.
        ProjectReader.Read(project, new Holder());

        modelManager.Clear();
        ProjectReader.Read(project, modelManager);
        lastSaved = project;
        stored.Set(project);
        Log.Info("Load complete");
    }

    public Project? ReadExternalChange()
    {
        if (!File.Exists(ProjectFile)) return null;

        Project found = Task.Run(() => Read<Project>(ProjectFile)).GetAwaiter().GetResult();
        return found.Equals(stored.Value) || found.Equals(lastSaved) ? null : found;
    }

    /// <summary>Waits for pending saves, so that no work is lost if the program closes directly after a save.</summary>
    public void Dispose() => turn.WaitAsync().Wait();

    protected string GetPath(string file) => Path.Combine(device.PersistentDataPath, "Builder", file);

    protected async Task<T> Read<T>(string path) where T : new()
    {
        T? read = default;
        await RunInTurn(async () => read = await Storage.ReadAsync<T>(path));
        return read!;
    }

    protected Task Write<T>(string path, T data) => RunInTurn(() => Storage.WriteAsync(path, data));

    protected virtual void OnSaveFailed(Exception failure) => Log.Exception(failure);

    /// <summary>
    /// Runs a read or write after all earlier ones have finished. Uses a background thread, because <see cref="Dispose"/> blocks the main
    /// thread until all of them have finished.
    /// </summary>
    private Task RunInTurn(Func<Task> access)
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
