namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>A model whose window can ask the player whether to recycle items although the storages are too full.</summary>
public interface IRecycleRetryHolder
{
    RecycleRetry RecycleRetry { get; }
}

/// <summary>Stores a recycling request for which the storages were too full, until the player decides whether to recycle anyway.</summary>
public sealed class RecycleRetry
{
    private Action? forcedRecycle;

    /// <summary>
    /// Asks the player whether to recycle although the storages are too full. If he has left the window in the meantime, the question is
    /// not shown.
    /// </summary>
    public void Offer(INestedStateMachine windows, EventArgs question, Action recycleAnyway)
    {
        forcedRecycle = recycleAnyway;
        windows.Event(question, requireTransition: false);
    }

    public void Accept() => Interlocked.Exchange(ref forcedRecycle, null)?.Invoke();

    public void Decline() => forcedRecycle = null;
}
