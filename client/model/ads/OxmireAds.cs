namespace Brassfold.Cinderlot.Model;

/// <summary>The videos of the desktop game: there are none, so no button offers one.</summary>
public sealed class OxmireAds : IAdvertisement
{
    public event Action OnVideoAvailabilityChanged
    {
        add { }
        remove { }
    }

    public bool IsVideoAvailable => false;

    public void Init(bool userConcent) => Log.Info($"[OxmireAds.Init] user concent {userConcent}");

    public void ShowVideo(AdvertismentPlacement placement, Action<IAdResult>? callback) =>
        callback?.Invoke(new AdResult("Video is not ready"));
}
