namespace Brassfold.Common.Model;

/// <summary>Sets a flag while a request runs. Disposing the object resets the flag, even if the request failed.</summary>
public readonly struct BusyFlag : IDisposable
{
    private readonly ModelItem<bool> flag;
    private readonly bool busy;

    private BusyFlag(ModelItem<bool> flag, bool busy)
    {
        this.flag = flag;
        this.busy = busy;
        flag.Set(busy);
    }

    /// <summary>Sets the flag to true while the request runs, for flags such as "in progress".</summary>
    public static BusyFlag Raise(ModelItem<bool> flag) => new(flag, busy: true);

    /// <summary>Sets the flag to false while the request runs, for flags such as "can craft".</summary>
    public static BusyFlag Lower(ModelItem<bool> flag) => new(flag, busy: false);

    public void Dispose() => flag.Set(!busy);
}
