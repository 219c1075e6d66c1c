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
    private const int LookDraws = 20;

    // The player tells his people apart by their names and their looks.
    private readonly HashSet<string> takenNames = [.. heroes.Select(hero => hero.Name)];
    private readonly List<string> seenLooks = [.. heroes.Select(hero => hero.AppearanceKey)];
    private readonly string[] lastLooks = [.. lastGuests.Select(guest => guest.AppearanceKey)];

    /// <summary>The recruits whom every new player meets first.</summary>
    public List<Recruit> FirstBatch() =>
    [
        .. stuff.Get<TutorialFirstRecruits>()
            .Select(row => stuff.Get<CharacterAppearance>().Row(row.AppearanceKey))
            .Select(appearance => Create(appearance, appearance.Rarity, isFree: false)),
    ];

    /// <summary>A batch by the odds of one tavern level, in which somebody may have the first place already.</summary>
    public List<Recruit> Batch(StuffTavernParam odds, Recruit? first = null)
    {
        List<Recruit> batch = first is null ? [] : [first];
        takenNames.UnionWith(batch.Select(recruit => recruit.Name));
        seenLooks.AddRange(batch.Select(recruit => recruit.AppearanceKey));
        while (batch.Count < BatchSize)
        {
            RarityEnum rarity = odds.Weight.GetRandomItemWithWeight(weight => weight.Value, random).Key;
            batch.Add(Create(DrawLook(rarity), rarity, isFree: false));
        }

        return batch;
    }

    /// <summary>Whom a contract calls: free, and of the contract's rarity.</summary>
    public Recruit UnderContract(ContractItem contract)
    {
        TavernContractsContentMap content =
            stuff.Get<TavernContractsContentMap>().WithKey(contract.ContentKey).GetRandomItemWithWeight(row => row.Weight, random);
        return Create(stuff.Get<CharacterAppearance>().Row(content.AppearanceKey), contract.Rarity, isFree: true);
    }

    private CharacterAppearance DrawLook(RarityEnum rarity)
    {
        CharacterAppearance look = Draw();
        for (int draws = 1; lastLooks.Contains(look.Key) && draws < LookDraws; draws++) look = Draw();
        return look;

        CharacterAppearance Draw() => HeroFactory.GetRandomCharacterAppearanceForTavern(rarity, stuff, random, seenLooks);
    }

    private Recruit Create(CharacterAppearance appearance, RarityEnum rarity, bool isFree)
    {
        seenLooks.Add(appearance.Key);
        string name = HeroFactory.GetUnusedName(appearance, appearance.Class, takenNames, stuff, random);
        return RecruitFactory.Create(idGenerator.GenerateRecruitId(), appearance.Class, appearance.Key, rarity, name, stuff, isFree);
    }
}
