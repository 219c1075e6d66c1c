namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the heroes that players can get as drops, and checks that their appearances exist.</summary>
public sealed class CharacterRewardsReceiver() : FileReceiver<CharacterRewards>("CharacterRewards.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (CharacterRewards row in Items.Where(row => !stuff.Get<CharacterAppearance>().Has(row.AppearanceKey)))
            AddError(row.At(nameof(row.AppearanceKey)), "Unknown character appearance in table CharacterRewards");
    }
}
