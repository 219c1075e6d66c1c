namespace Brassfold.Common.Model.Loading;

public interface ILoadingProgress : IProgress<LoadingInfo>
{
    event Action<ILoadingProgress> OnUpdated;

    string Status { get; }
    float Progress { get; }

    /// <summary>If several steps run at the same time, the loading screen shows the text of the one with the highest priority.</summary>
    int Priority { get; }

    /// <summary>The size of this step's part of the progress bar, relative to the other steps.</summary>
    float Weight { get; }
}

/// <summary>The progress of one loading step.</summary>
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
