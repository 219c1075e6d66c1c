namespace Brassfold.Cinderlot.Model.Developer;

public interface IToolModel
{
    /// <summary>Whether the panel is open.</summary>
    IReadOnlyModelItem<bool> IsActive { get; }

    /// <summary>Whether the panel is ready for the next action.</summary>
    IReadOnlyModelItem<bool> IsInteractive { get; }

    void Open();
    void Close();
}

/// <summary>The base class of the developer panels. Most of them change the running game through the server.</summary>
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

    /// <summary>Called when the developer opens the panel. Requests the data that the panel shows, if there is any.</summary>
    protected abstract void OnOpened();

    /// <summary>
    /// Disables the panel until the request is complete. If the request fails, the panel stays disabled until it is opened again.
    /// </summary>
    protected void Await(Task request)
    {
        newest = request;
        isInteractive.Set(false);
        request.ContinueWithCallbacks(
            () =>
            {
                // The response to an older request must not enable the panel while the newest request is running.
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
