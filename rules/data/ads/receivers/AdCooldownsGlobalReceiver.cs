namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the cooldowns that all advertisement placements share, and checks that the server can create them for a player.</summary>
public sealed class AdCooldownsGlobalReceiver() : FileReceiver<AdCooldownsGlobalMap>("AdvertismentCooldownsGlobal.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (IGrouping<string, AdCooldownsGlobalMap> group in Items.GroupBy(row => row.GroupID))
            MustBuild(group.First().At(nameof(AdCooldownsGlobalMap.GroupID)), () => AdCooldownsFactory.Validate(group));
    }
}
