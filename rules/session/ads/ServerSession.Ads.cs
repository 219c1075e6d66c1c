namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Counts an advertisement that was watched to its end.</summary>
    private void CountAdView(AdCooldown placement)
    {
        placement.SetAdViewed();
        modelPlayer.AdMarathon.SetAdViewed();
        RequestCheckpoint(); // nobody wants to watch it twice
    }

    private Msg.AdCooldownResponse GetAdCooldown(AdCooldown placement) =>
        AdCooldownsFactory.GetAdCooldown(placement, modelPlayer.AdCooldowns.GetGlobal().GetLongestCooldown());
}
