namespace Brassfold.Cinderlot.Model;

public interface IAdResult
{
    /// <summary>Whether the player has watched the video and earned its reward.</summary>
    bool IsSuccessed { get; }
}

/// <summary>How the showing of a video ended.</summary>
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

/// <summary>The side of the video service that the application itself speaks to.</summary>
public interface IAdvertisementInternal
{
    void Init(bool userConcent);
    void OnApplicationPause(bool isPaused);
}
