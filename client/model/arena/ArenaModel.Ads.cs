namespace Brassfold.Cinderlot.Model.Arena;

// Energy for watching a video.
public sealed partial class ArenaModel
{
    private readonly ModelItem<bool> adsAvailable = new(false);
    private string? advertismentID;

    public IReadOnlyModelItem<bool> AdsAvailable => adsAvailable;
    public int AdsRefilAmount { get; private set; }

    [Inject]
    public void FollowAds()
    {
        advertisement.OnVideoAvailabilityChanged += UpdateAdsAvailable;
        adCooldowns.OnCooldownChanged += (id, ready, _) =>
        {
            if (id == advertismentID) adsAvailable.Set(ready && advertisement.IsVideoAvailable);
        };
    }

    public void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown)
    {
        this.advertismentID = advertismentID;
        adCooldowns.UpdateCooldowns(advertismentID, cooldown, globalCooldown);
        UpdateAdsAvailable();
    }

    public void ShowAdsVideo() => advertisement.ShowVideo(AdvertismentPlacement.ads_arenatickets, result =>
    {
        if (result.IsSuccessed && client.IsSessionExist) client.Session.GetArenaTicketsForAds();
    });

    /// <summary>Adds past the capacity, as the server has done.</summary>
    public void OnArenaTicketsForAdsReceived() => resources.AddResources(ResourceEnum.ArenaInterst, AdsRefilAmount, force: true);

    private void UpdateAdsAvailable() =>
        adsAvailable.Set(advertisement.IsVideoAvailable && advertismentID is not null && adCooldowns.IsReady(advertismentID));
}
