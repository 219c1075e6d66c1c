namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>
    /// Passes the cooldown of a video to the model that offers this video. The arguments are the ID of the video, the end of its own
    /// cooldown and the end of the cooldown that all videos share, in local time.
    /// </summary>
    private void PassCooldown(Msg.AdCooldownResponse cooldown, Action<string, long, long> update) => update(
        cooldown.AdvertismentID, ConvertToLocalTime((long)cooldown.CooldownReadyTime),
        ConvertToLocalTime((long)cooldown.GlobalCooldownReadyTime));
}
