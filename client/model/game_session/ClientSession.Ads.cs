namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Hands a video's cooldown to the model that offers it: its id, its own end and the shared end, by the local clock.</summary>
    private void PassCooldown(Msg.AdCooldownResponse cooldown, Action<string, long, long> update) => update(
        cooldown.AdvertismentID, ConvertToLocalTime((long)cooldown.CooldownReadyTime),
        ConvertToLocalTime((long)cooldown.GlobalCooldownReadyTime));
}
