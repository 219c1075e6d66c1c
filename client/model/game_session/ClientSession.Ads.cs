namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>
    /// Passes the cooldown of a placement to the model that offers its videos. The arguments are the placement's ID, the end of its own
    /// cooldown and the end of the cooldown that all placements share, in local time.
    /// </summary>
    private void PassCooldown(Msg.AdCooldownResponse cooldown, Action<string, long, long> update) => update(
        cooldown.AdvertismentID, ConvertToLocalTime((long)cooldown.CooldownReadyTime),
        ConvertToLocalTime((long)cooldown.GlobalCooldownReadyTime));
}
