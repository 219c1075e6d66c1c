namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the waits that all placements share and checks them by building them as a session would.</summary>
public sealed class AdCooldownsGlobalReceiver() : FileReceiver<AdCooldownsGlobalMap>("AdvertismentCooldownsGlobal.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (IGrouping<string, AdCooldownsGlobalMap> group in Items.GroupBy(row => row.GroupID))
            MustBuild(group.First().At(nameof(AdCooldownsGlobalMap.GroupID)), () => AdCooldownsFactory.Validate(group));
    }
}
