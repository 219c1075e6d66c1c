namespace Brassfold.Cinderlot.Model;

/// <summary>Decides whether a button may offer a video: a video must be loaded, and the button's cooldown must be over.</summary>
public sealed class AdAvailability
{
    private readonly IAdvertisement advertisement;
    private readonly IAdCooldownModelInternal cooldowns;
    private readonly ModelItem<bool> isAvailable = new(false);
    private string? advertismentID;
    private bool isCooldownPending;

    public AdAvailability(IAdvertisement advertisement, IAdCooldownModelInternal cooldowns)
    {
        this.advertisement = advertisement;
        this.cooldowns = cooldowns;
        advertisement.OnVideoAvailabilityChanged += Recheck;
        cooldowns.OnCooldownChanged += (id, _, _) =>
        {
            if (id == advertismentID) Recheck();
        };
    }

    public IReadOnlyModelItem<bool> IsAvailable => isAvailable;

    /// <summary>The time when the button's cooldown ends, or the default value if there is none.</summary>
    public DateTime ReadyTime => advertismentID is null ? default : cooldowns.ReadyTime(advertismentID);

    /// <summary>
    /// Prolongs the button's cooldown and the cooldown that all videos share. Both times are in ticks of the local clock. A time in the
    /// past does not change the cooldown.
    /// </summary>
    public void Update(string advertismentID, long cooldown, long globalCooldown)
    {
        this.advertismentID = advertismentID;
        isCooldownPending = false;
        cooldowns.UpdateCooldowns(advertismentID, cooldown, globalCooldown);
        Recheck();
    }

    /// <summary>Plays the video, and runs <paramref name="onWatched"/> if the player has earned its reward.</summary>
    public void Show(AdvertismentPlacement placement, Action onWatched)
    {
        isAvailable.Set(false);
        advertisement.ShowVideo(placement, result =>
        {
            // The button stays disabled until the server has sent its new cooldown, even if the next video is ready earlier.
            isCooldownPending = result.IsSuccessed;
            if (result.IsSuccessed) onWatched();
            else Recheck();
        });
    }

    /// <summary>Stops waiting for a new cooldown. The button can then be used again when the last known cooldown has ended.</summary>
    public void StopWaiting()
    {
        isCooldownPending = false;
        Recheck();
    }

    private void Recheck() => isAvailable.Set(
        advertisement.IsVideoAvailable && !isCooldownPending && advertismentID is not null && cooldowns.IsReady(advertismentID));
}
