namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Draws who walks into the tavern.</summary>
/// <param name="stuff">The tables.</param>
/// <param name="idGenerator">Numbers the recruits.</param>
/// <param name="random">Draws them.</param>
/// <param name="heroes">The player's people.</param>
/// <param name="lastGuests">Who has just left. If he came back at once, he would be the same person in another rank.</param>
public sealed class RecruitRoller(
    IStuff stuff, IdGenerator idGenerator, Random random, IEnumerable<Hero> heroes, IEnumerable<Recruit> lastGuests)
{
    private const int BatchSize = 3;

    // The player tells his people apart by their names and their looks.
    private readonly HashSet<string> takenNames = [.. heroes.Select(hero => hero.Name)];
    private readonly List<string> seenLooks = [.. heroes.Select(hero => hero.AppearanceKey)];
    private readonly string[] lastLooks = [.. lastGuests.Select(guest => guest.AppearanceKey).Distinct()];

    /// <summary>The recruits whom every new player meets first.</summary>
    public List<Recruit> FirstBatch() =>
    [
        .. stuff.Get<TutorialFirstRecruits>()
            .Select(row => stuff.Get<CharacterAppearance>().Row(row.AppearanceKey))
            .Select(appearance => Create(appearance, appearance.Rarity, isFree: false)),
    ];

    /// <summary>A batch by the odds of one tavern level. A contract makes its first recruit a free one of the contract's rarity.</summary>
    public List<Recruit> Batch(StuffTavernParam odds, ContractItem? contract = null)
    {
        List<Recruit> batch = contract is null ? [] : [UnderContract(contract)];
        while (batch.Count < BatchSize)
        {
            RarityEnum rarity = odds.Weight.GetRandomItemWithWeight(weight => weight.Value, random).Key;
            batch.Add(Create(DrawLook(rarity), rarity, isFree: false));
        }

        return batch;
    }

    private Recruit UnderContract(ContractItem contract)
    {
        TavernContractsContentMap content =
            stuff.Get<TavernContractsContentMap>().WithKey(contract.ContentKey).GetRandomItemWithWeight(row => row.Weight, random);
        return Create(stuff.Get<CharacterAppearance>().Row(content.AppearanceKey), contract.Rarity, isFree: true);
    }

    // A double would be worse than somebody who has just left, so looks that people have count twice.
    private CharacterAppearance DrawLook(RarityEnum rarity) =>
        HeroFactory.GetRandomCharacterAppearanceForTavern(rarity, stuff, random, [.. seenLooks, .. seenLooks, .. lastLooks]);

    private Recruit Create(CharacterAppearance appearance, RarityEnum rarity, bool isFree)
    {
        seenLooks.Add(appearance.Key);
        string name = HeroFactory.GetUnusedName(appearance, appearance.Class, takenNames, stuff, random);
        return RecruitFactory.Create(idGenerator.GenerateRecruitId(), appearance.Class, appearance.Key, rarity, name, stuff, isFree);
    }
}
