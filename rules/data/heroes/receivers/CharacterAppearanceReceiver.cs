namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the appearances of heroes and validates them by creating a hero with each. Arena and tavern need at least one appearance.
/// </summary>
public sealed class CharacterAppearanceReceiver() : FileReceiver<CharacterAppearance>("CharacterAppearance.csv")
{
    // The card of a recruit has space for this many skills.
    private const int MaxRecruitSkills = 3;

    protected override void ValidateRules(IStuff stuff)
    {
        var ids = new IdGenerator();
        var random = new Random(1);
        foreach (CharacterAppearance row in Items)
            TryBuild(row.At(nameof(row.Key)), () => HeroFactory.Create(row.Key, RarityEnum.Common, ids, stuff, random));
        if (Items is [var first, ..]) RequireOpponentAppearances(first, stuff);

        HashSet<string> fixedRecruits =
        [
            .. stuff.Get<TavernContractsContentMap>().Select(row => row.AppearanceKey),
            .. stuff.Get<TutorialFirstRecruits>().Select(row => row.AppearanceKey)
        ];
        foreach (CharacterAppearance row in Items.Where(row => row.TavernDropEnabled > 0 || fixedRecruits.Contains(row.Key)))
        {
            if (stuff.Get<StuffHeroClass>().Find(row.Class)?.Skills.Count > MaxRecruitSkills)
                AddBuildError(row.At(nameof(row.Class)), $"A {row.Class} has more than {MaxRecruitSkills} skills and cannot be a recruit. ");
        }
    }

    private void RequireOpponentAppearances(CharacterAppearance first, IStuff stuff)
    {
        if (!HeroFactory.GetArenaAppearances(stuff).Any())
        {
            AddBuildError(
                first.At(nameof(first.PvPFakeSquadUsage)),
                "The arena cannot generate opponents: this is false for all appearances of the main classes. ");
        }

        RarityEnum? plainest = stuff.Get<StuffTavernParam>().SelectMany(level => level.Weight).Where(share => share.Value > 0)
            .Min(share => (RarityEnum?)share.Key);
        if (plainest is not null && !Items.Any(row => row.TavernDropEnabled > 0 && row.Rarity <= plainest))
        {
            AddBuildError(
                first.At(nameof(first.TavernDropEnabled)), $"The tavern cannot offer {plainest} recruits: no appearance is enabled. ");
        }
    }
}
