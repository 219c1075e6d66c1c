namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Draws who walks into the tavern.</summary>
public sealed class RecruitRoller(IStuff stuff, IdGenerator idGenerator, Random random, IEnumerable<Hero> heroes)
{
    private const int BatchSize = 3;

    // The player tells his people apart by their names and their looks.
    private readonly HashSet<string> takenNames = [.. heroes.Select(hero => hero.Name)];
    private readonly List<string> seenLooks = [.. heroes.Select(hero => hero.AppearanceKey)];

    /// <summary>The recruits whom every new player meets first.</summary>
    public List<Recruit> FirstBatch() =>
    [
        .. stuff.Get<TutorialFirstRecruits>()
            .Select(row => stuff.Get<CharacterAppearance>().Row(row.AppearanceKey))
            .Select(appearance => Create(appearance, appearance.Rarity, isFree: false)),
    ];

    /// <summary>A batch by the odds of one tavern level. A contract makes its first recruit a free one of the contract's rarity.</summary>
    public List<Recruit> Batch(StuffTavernParam odds, ContractItem? contract)
    {
        List<Recruit> batch = contract is null ? [] : [UnderContract(contract)];
        while (batch.Count < BatchSize)
        {
            RarityEnum rarity = odds.Weight.GetRandomItemWithWeight(weight => weight.Value, random).Key;
            batch.Add(Create(HeroFactory.GetRandomCharacterAppearanceForTavern(rarity, stuff, random, seenLooks), rarity, isFree: false));
        }

        return batch;
    }

    private Recruit UnderContract(ContractItem contract)
    {
        IEnumerable<TavernContractsContentMap> possible =
            stuff.Get<TavernContractsContentMap>().WithKey(contract.ContentKey).Where(row => row.Weight > 0);
        TavernContractsContentMap content =
            HeroFactory.LeastSeen(possible, row => row.AppearanceKey, seenLooks).GetRandomItemWithWeight(row => row.Weight, random);
        return Create(stuff.Get<CharacterAppearance>().Row(content.AppearanceKey), contract.Rarity, isFree: true);
    }

    private Recruit Create(CharacterAppearance appearance, RarityEnum rarity, bool isFree)
    {
        seenLooks.Add(appearance.Key);
        string name = HeroFactory.GetUnusedName(appearance, appearance.Class, takenNames, stuff, random);
        return RecruitFactory.Create(idGenerator.GenerateRecruitId(), appearance.Class, appearance.Key, rarity, name, stuff, isFree);
    }
}
