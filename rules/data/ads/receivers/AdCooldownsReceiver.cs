namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the cooldowns of the advertisement placements, and checks that the server can create them for a player.</summary>
public sealed class AdCooldownsReceiver() : FileReceiver<AdCooldownsMap>("AdvertismentCooldowns.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (AdCooldownsMap row in Items)
            MustBuild(row.At(nameof(row.AdvertismentID)), () => AdCooldownsFactory.Validate([row]));
    }
}
