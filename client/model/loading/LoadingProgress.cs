namespace Brassfold.Common.Model.Loading;

public interface ILoadingProgress : IProgress<LoadingInfo>
{
    event Action<ILoadingProgress> OnUpdated;

    string Status { get; }
    float Progress { get; }

    /// <summary>Of the steps that run side by side, the screen names the highest.</summary>
    int Priority { get; }

    /// <summary>The step's share of the bar.</summary>
    float Weight { get; }
}

/// <summary>One step's entry on the loading screen.</summary>
public sealed class LoadingProgress(string status, int priority, float weight) : ILoadingProgress
{
    private LoadingInfo info = new(status, 0);

    public event Action<ILoadingProgress>? OnUpdated;

    public string Status => info.Status;

    public float Progress => info.Progress;

    public int Priority => priority;

    public float Weight => weight;

    public void Report(LoadingInfo value)
    {
        info = value;
        OnUpdated?.Invoke(this);
    }
}
