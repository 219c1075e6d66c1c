namespace Brassfold.Cinderlot.Model.Arena;

// This part gives the player arena energy for watching a video.
public sealed partial class ArenaModel
{
    private readonly AdAvailability ads = new(advertisement, adCooldowns);

    public IReadOnlyModelItem<bool> AdsAvailable => ads.IsAvailable;
    public int AdsRefilAmount => terms.AdsRefilAmount;

    public void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown) =>
        ads.Update(advertismentID, cooldown, globalCooldown);

    public void ShowAdsVideo() => ads.Show(AdvertismentPlacement.ads_arenatickets, () => client.Session.GetArenaTicketsForAds());

    /// <summary>Adds the arena energy that the player gets for a video. The energy may exceed the capacity, as on the server.</summary>
    public void OnArenaTicketsForAdsReceived() => resources.AddResources(ResourceEnum.ArenaInterst, AdsRefilAmount, force: true);
}
