namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A video service. By default, it always has a video, and the player watches it to the end.</summary>
public sealed class WatchedAds : IAdvertisement
{
    public event Action? OnVideoAvailabilityChanged;

    public bool IsVideoAvailable { get; init; } = true;
    public bool IsSkipped { get; set; }

    public Installer Installer => Installer.Of(game => game.BindInstance<IAdvertisement>(this));

    public void Init(bool userConcent) => OnVideoAvailabilityChanged?.Invoke();

    public void ShowVideo(AdvertismentPlacement placement, Action<IAdResult>? callback) => callback?.Invoke(new AdResult(!IsSkipped));
}
