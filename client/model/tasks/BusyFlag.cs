namespace Brassfold.Common.Model;

/// <summary>Holds a flag for as long as a request runs, and lets go of it however the request ends.</summary>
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

    /// <summary>For a flag such as "in progress".</summary>
    public static BusyFlag Raise(ModelItem<bool> flag) => new(flag, busy: true);

    /// <summary>For a flag such as "can craft".</summary>
    public static BusyFlag Lower(ModelItem<bool> flag) => new(flag, busy: false);

    public void Dispose() => flag.Set(!busy);
}
