namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Counts an ad that the player has watched, or declined in the tavern, and starts its cooldown.</summary>
    private void CountAdView(AdCooldown placement)
    {
        placement.SetAdViewed();
        modelPlayer.AdMarathon.SetAdViewed();
        RequestCheckpoint(); // after a crash, the player must not have to watch the ad again
    }

    private Msg.AdCooldownResponse GetAdCooldown(AdCooldown placement) =>
        AdCooldownsFactory.GetAdCooldown(placement, modelPlayer.AdCooldowns.GetGlobal().GetLongestCooldown());
}
