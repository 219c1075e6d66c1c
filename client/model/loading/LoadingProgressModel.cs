namespace Brassfold.Common.Model.Loading;

public interface ILoadingProgressModel
{
    /// <summary>The key of the text for the running step with the highest priority.</summary>
    IReadOnlyModelItem<string> Status { get; }

    IReadOnlyModelItem<float> Progress { get; }
    IReadOnlyModelItem<bool> Empty { get; }
}

public interface ILoadingProgressModelInternal
{
    void Add(ILoadingProgress loading);
    void Remove(ILoadingProgress loading);
    void Clear();
}

/// <summary>Combines all loading steps into one progress bar and one text.</summary>
public sealed class LoadingProgressModel : ILoadingProgressModel, ILoadingProgressModelInternal
{
    private readonly List<ILoadingProgress> entries = [];
    private readonly ModelItem<string> status = new("loading_not_started");
    private readonly ModelItem<float> progress = new(0);
    private readonly ModelItem<bool> empty = new(true);

    public IReadOnlyModelItem<string> Status => status;

    public IReadOnlyModelItem<float> Progress => progress;

    public IReadOnlyModelItem<bool> Empty => empty;

    public void Add(ILoadingProgress loading)
    {
        ArgumentNullException.ThrowIfNull(loading);
        entries.Add(loading);
        loading.OnUpdated += Loading_OnUpdated;
        Recompute();
    }

    public void Remove(ILoadingProgress loading)
    {
        ArgumentNullException.ThrowIfNull(loading);
        if (!entries.Remove(loading)) throw new InvalidOperationException("loading not found");

        loading.OnUpdated -= Loading_OnUpdated;
        Recompute();
    }

    public void Clear()
    {
        // If no step has been added yet, the progress stays 0. Recompute would set it to 1.
        if (entries.Count == 0) return;

        foreach (ILoadingProgress entry in entries) entry.OnUpdated -= Loading_OnUpdated;
        entries.Clear();
        Recompute();
    }

    private void Loading_OnUpdated(ILoadingProgress loading)
    {
        Log.Info($"Current loading processes:\r\n{string.Join("\r\n", entries.Select(entry => $"{entry.Status}=>{entry.Progress}"))}");
        Recompute();
    }

    private void Recompute()
    {
        ILoadingProgress? named = entries
            .Where(entry => entry.Progress < 1)
            .OrderByDescending(entry => entry.Progress > 0)
            .ThenByDescending(entry => entry.Priority)
            .FirstOrDefault();
        float weight = entries.Sum(entry => entry.Weight);

        empty.Set(entries.Count == 0);
        status.Set(named?.Status ?? "loading_done");
        progress.Set(weight > 0 ? entries.Sum(entry => entry.Weight * entry.Progress) / weight : 1);
    }
}
