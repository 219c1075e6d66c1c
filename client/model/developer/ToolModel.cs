namespace Brassfold.Cinderlot.Model.Developer;

public interface IToolModel
{
    /// <summary>The panel is open.</summary>
    IReadOnlyModelItem<bool> IsActive { get; }

    /// <summary>The tool has all that it needs for the next action.</summary>
    IReadOnlyModelItem<bool> IsInteractive { get; }

    void Open();
    void Close();
}

/// <summary>The base of the developers' tools, which change the running game through the server.</summary>
public abstract class ToolModel(ToolBox box) : IToolModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<bool> isInteractive = new(false);
    private Task? newest;

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    public void Open() => box.Open(this);

    public void Close()
    {
        if (isActive.Value) box.Close();
    }

    internal void SetActive(bool value)
    {
        isActive.Set(value);
        if (value) OnOpened();
    }

    /// <summary>Fetches what the panel shows.</summary>
    protected abstract void OnOpened();

    /// <summary>The tool is ready once its newest request is answered. After a failure it has to be opened again.</summary>
    protected void Await(Task request)
    {
        newest = request;
        isInteractive.Set(false);
        request.ContinueWithCallbacks(
            () =>
            {
                // An older answer that comes late must not lock the tool again.
                if (request == newest) isInteractive.Set(true);
            },
            failure => Log.Warning($"{GetType().Name}: {failure.Message}"));
    }

    protected void Await<T>(Task<T> request, Action<T> store)
    {
        Await(StoreAsync());

        async Task StoreAsync() => store(await request);
    }
}
