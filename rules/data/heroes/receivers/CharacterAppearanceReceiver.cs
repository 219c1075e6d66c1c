namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the looks of heroes, and checks them by making a hero of each.</summary>
public sealed class CharacterAppearanceReceiver() : FileReceiver<CharacterAppearance>("CharacterAppearance.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        var ids = new IdGenerator();
        var random = new Random(1);
        foreach (CharacterAppearance row in Items)
            TryBuild(row.At(nameof(row.Key)), () => HeroFactory.Create(row.Key, RarityEnum.Common, ids, stuff, random));
    }
}
