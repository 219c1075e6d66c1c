namespace Brassfold.Cinderlot.Model;

public interface IAdResult
{
    /// <summary>Whether the player has watched the video and earned its reward.</summary>
    bool IsSuccessed { get; }
}

/// <summary>The result of showing a video.</summary>
public sealed record AdResult(bool IsSuccessed, string? Error = null) : IAdResult
{
    public AdResult(string errorMessage) : this(false, errorMessage)
    {
    }
}

/// <summary>Shows videos for which the player is rewarded.</summary>
public interface IAdvertisement
{
    event Action OnVideoAvailabilityChanged;

    bool IsVideoAvailable { get; }

    void Init(bool userConcent);
    void ShowVideo(AdvertismentPlacement placement, Action<IAdResult>? callback);
}

/// <summary>Part of the public API. The game itself only uses <see cref="IAdvertisement"/>.</summary>
public interface IAdvertisementInternal
{
    void Init(bool userConcent);
    void OnApplicationPause(bool isPaused);
}
