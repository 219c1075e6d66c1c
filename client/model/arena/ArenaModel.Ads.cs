namespace Brassfold.Cinderlot.Model.Arena;

// Energy for watching a video.
public sealed partial class ArenaModel
{
    private readonly AdAvailability ads = new(advertisement, adCooldowns);

    public IReadOnlyModelItem<bool> AdsAvailable => ads.IsAvailable;
    public int AdsRefilAmount => terms.AdsRefilAmount;

    public void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown) =>
        ads.Update(advertismentID, cooldown, globalCooldown);

    public void ShowAdsVideo() => ads.Show(AdvertismentPlacement.ads_arenatickets, () => client.Session.GetArenaTicketsForAds());

    /// <summary>Adds past the capacity, as the server has done.</summary>
    public void OnArenaTicketsForAdsReceived() => resources.AddResources(ResourceEnum.ArenaInterst, AdsRefilAmount, force: true);
}
