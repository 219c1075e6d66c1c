namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the placements of advertisements, and validates them by creating them as a session does.</summary>
public sealed class AdCooldownsReceiver() : FileReceiver<AdCooldownsMap>("AdvertismentCooldowns.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (AdCooldownsMap row in Items)
            MustBuild(row.At(nameof(row.AdvertismentID)), () => AdCooldownsFactory.Validate([row]));
    }
}
