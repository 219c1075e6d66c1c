namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the cooldowns that all placements share, and validates them by creating them as a session does.</summary>
public sealed class AdCooldownsGlobalReceiver() : FileReceiver<AdCooldownsGlobalMap>("AdvertismentCooldownsGlobal.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (IGrouping<string, AdCooldownsGlobalMap> group in Items.GroupBy(row => row.GroupID))
            MustBuild(group.First().At(nameof(AdCooldownsGlobalMap.GroupID)), () => AdCooldownsFactory.Validate(group));
    }
}
