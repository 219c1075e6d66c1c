namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the hero parameters of each rarity. Every rarity needs a row.</summary>
public sealed class HeroStatReceiver() : FileReceiver<StuffHeroStartParam>("CharacterRarityParam.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RarityEnum rarity in ValidationHelper.Rarities.Where(rarity => !Items.Has(rarity)))
            AddBuildError($"CharacterRarityParam has no {rarity} heroes. ");
    }
}
