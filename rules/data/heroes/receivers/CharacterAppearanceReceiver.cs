namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the appearances of heroes and validates them by creating a hero with each. Arena and tavern need at least one appearance.
/// </summary>
public sealed class CharacterAppearanceReceiver() : FileReceiver<CharacterAppearance>("CharacterAppearance.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        var ids = new IdGenerator();
        var random = new Random(1);
        foreach (CharacterAppearance row in Items)
            TryBuild(row.At(nameof(row.Key)), () => HeroFactory.Create(row.Key, RarityEnum.Common, ids, stuff, random));
        if (Items is [var first, ..]) RequireStrangers(first, stuff);
    }

    private void RequireStrangers(CharacterAppearance first, IStuff stuff)
    {
        if (!HeroFactory.GetArenaAppearances(stuff).Any())
            AddFlaw(first.At(nameof(first.PvPFakeSquadUsage)), "The arena could invent no opponent: no look of a main class has this. ");

        RarityEnum? plainest = stuff.Get<StuffTavernParam>().SelectMany(level => level.Weight).Where(share => share.Value > 0)
            .Min(share => (RarityEnum?)share.Key);
        if (plainest is not null && !Items.Any(row => row.TavernDropEnabled > 0 && row.Rarity <= plainest))
            AddFlaw(first.At(nameof(first.TavernDropEnabled)), $"No {plainest} recruit could come to the tavern: no look has this. ");
    }
}
