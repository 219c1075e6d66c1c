namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the background images for battles and dialogues. Every location needs one.</summary>
public sealed class DungeonCombatBackgroundsReceiver() : FileReceiver<DungeonCombatBackgrounds>("DungeonCombatBackgrounds.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (DungeonsTable location in stuff.Get<DungeonsTable>().Where(location => !Items.Has(location.Key)))
            AddError(location.At(nameof(location.Key)), $"No one background for location '{location.Key}'. ");
    }
}
