namespace Brassfold.Cinderlot.Model;

/// <summary>Says whether one button may offer a video: one must be loaded, and the button's cooldown must be over.</summary>
public sealed class AdAvailability
{
    private readonly IAdvertisement advertisement;
    private readonly IAdCooldownModelInternal cooldowns;
    private readonly ModelItem<bool> isAvailable = new(false);
    private string? advertismentID;
    private bool isRewardAsked;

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

    /// <summary>When the cooldown ends; the zero time while none runs.</summary>
    public DateTime ReadyTime => advertismentID is null ? default : cooldowns.ReadyTime(advertismentID);

    /// <summary>Takes what the server says of the button's cooldown and of the one that all videos share, in local ticks.</summary>
    public void Update(string advertismentID, long cooldown, long globalCooldown)
    {
        this.advertismentID = advertismentID;
        isRewardAsked = false;
        cooldowns.UpdateCooldowns(advertismentID, cooldown, globalCooldown);
        Recheck();
    }

    /// <summary>Plays the video, and runs <paramref name="onWatched"/> if the player has earned its reward.</summary>
    public void Show(AdvertismentPlacement placement, Action onWatched)
    {
        isAvailable.Set(false);
        advertisement.ShowVideo(placement, result =>
        {
            // The next video may be ready before the server has said how long this button must wait now.
            isRewardAsked = result.IsSuccessed;
            if (result.IsSuccessed) onWatched();
            else Recheck();
        });
    }

    /// <summary>Goes by the known cooldown again, when no word has come.</summary>
    public void StopWaiting()
    {
        isRewardAsked = false;
        Recheck();
    }

    private void Recheck() => isAvailable.Set(
        advertisement.IsVideoAvailable && !isRewardAsked && advertismentID is not null && cooldowns.IsReady(advertismentID));
}
