namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Selects the recruits who come to the tavern.</summary>
/// <param name="stuff">The tables.</param>
/// <param name="idGenerator">Provides the IDs of the recruits.</param>
/// <param name="random">The random generator.</param>
/// <param name="heroes">All heroes of the player.</param>
/// <param name="lastRecruits">
/// The previous recruits, whose appearances are avoided. Otherwise, the player could see the same person again with another rarity.
/// </param>
public sealed class RecruitGenerator(
    IStuff stuff, IdGenerator idGenerator, Random random, IEnumerable<Hero> heroes, IEnumerable<Recruit> lastRecruits)
{
    private const int BatchSize = 3;

    // The names of the player's heroes and of the new recruits. Players recognise people by their names, so no recruit should get one of
    // these.
    private readonly HashSet<string> takenNames = [.. heroes.Select(hero => hero.Name)];
    private readonly List<string> usedAppearances = [.. heroes.Select(hero => hero.AppearanceKey)];
    private readonly string[] lastAppearances = [.. lastRecruits.Select(recruit => recruit.AppearanceKey).Distinct()];

    /// <summary>The first recruits of every new player.</summary>
    public List<Recruit> FirstBatch() =>
    [
        .. stuff.Get<TutorialFirstRecruits>()
            .Select(row => stuff.Get<CharacterAppearance>().Row(row.AppearanceKey))
            .Select(appearance => Create(appearance, appearance.Rarity, isFree: false)),
    ];

    /// <summary>
    /// Selects new recruits with the chances of one tavern level. With a contract, the first recruit is free and has the contract's rarity.
    /// </summary>
    public List<Recruit> Batch(StuffTavernParam odds, ContractItem? contract = null)
    {
        List<Recruit> batch = contract is null ? [] : [CreateFromContract(contract)];
        while (batch.Count < BatchSize)
        {
            RarityEnum rarity = odds.Weight.GetRandomItemWithWeight(weight => weight.Value, random).Key;
            batch.Add(Create(ChooseAppearance(rarity), rarity, isFree: false));
        }

        return batch;
    }

    private Recruit CreateFromContract(ContractItem contract)
    {
        TavernContractsContentMap content =
            stuff.Get<TavernContractsContentMap>().WithKey(contract.ContentKey).GetRandomItemWithWeight(row => row.Weight, random);
        return Create(stuff.Get<CharacterAppearance>().Row(content.AppearanceKey), contract.Rarity, isFree: true);
    }

    // Selects the appearance of a new recruit, and avoids those of the player's heroes, of the other new recruits and of the previous ones.
    // The previous recruits count once and all others twice, because it is worse if a recruit looks like a hero.
    private CharacterAppearance ChooseAppearance(RarityEnum rarity) =>
        HeroFactory.GetRandomCharacterAppearanceForTavern(
            rarity, stuff, random, [.. usedAppearances, .. usedAppearances, .. lastAppearances]);

    private Recruit Create(CharacterAppearance appearance, RarityEnum rarity, bool isFree)
    {
        usedAppearances.Add(appearance.Key);
        string name = HeroFactory.GetUnusedName(appearance, appearance.Class, takenNames, stuff, random);
        return RecruitFactory.Create(idGenerator.GenerateRecruitId(), appearance.Class, appearance.Key, rarity, name, stuff, isFree);
    }
}
