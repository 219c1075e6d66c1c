namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>A model from whose window the player can recycle.</summary>
public interface IRecycleRetryHolder
{
    RecycleRetry RecycleRetry { get; }
}

/// <summary>A recycling that the storages were too full for, kept until the player says whether he wants it anyway.</summary>
public sealed class RecycleRetry
{
    private Action? forcedRecycle;

    /// <summary>The player may have left the window while the answer was on its way; he is then not asked.</summary>
    public void Offer(INestedStateMachine windows, EventArgs question, Action recycleAnyway)
    {
        forcedRecycle = recycleAnyway;
        windows.Event(question, requireTransition: false);
    }

    public void Accept() => Interlocked.Exchange(ref forcedRecycle, null)?.Invoke();

    public void Decline() => forcedRecycle = null;
}
