namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads what each rarity means for a hero. None may be missing.</summary>
public sealed class HeroStatReceiver() : FileReceiver<StuffHeroStartParam>("CharacterRarityParam.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RarityEnum rarity in ValidationHelper.Rarities.Where(rarity => !Items.Has(rarity)))
            AddFlaw($"CharacterRarityParam has no {rarity} heroes. ");
    }
}
