namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Makes new heroes, and draws the names, classes and looks that they need.</summary>
public static class HeroFactory
{
    private const string AnyClass = "any";
    private const string LastResortName = "Dorvan";

    // All names may have been taken.
    private const int NameDraws = 10;

    /// <summary>A hero who comes as a reward or from an offer, and joins the <paramref name="crew"/>.</summary>
    public static Hero Create(
        string appearanceKey, RarityEnum rarity, IdGenerator idGenerator, IStuff stuff, Random random, IEnumerable<Hero>? crew = null)
    {
        CharacterAppearance appearance = stuff.Get<CharacterAppearance>().Row(appearanceKey);
        StuffHeroClass heroClass = stuff.Get<StuffHeroClass>().Row(appearance.Class);
        string name = GetUnusedName(appearance, heroClass.Key, [.. (crew ?? []).Select(hero => hero.Name)], stuff, random);
        return new Hero(idGenerator.GenerateHeroId(), appearanceKey, rarity, name, stuff, random);
    }

    public static Hero Create(Recruit recruit, IdGenerator idGenerator, IStuff stuff, Random random) =>
        new(idGenerator.GenerateHeroId(), recruit.AppearanceKey, recruit.Rarity, recruit.Name, stuff, random);

    public static string GetRandomName(GenderEnum gender, string heroClass, IStuff stuff, Random random)
    {
        StuffHeroName[] ofGender = [.. stuff.Get<StuffHeroName>().Where(row => row.Sex == gender)];
        StuffHeroName[] ofClass = [.. ofGender.Where(row => row.Class == heroClass || row.Class == AnyClass)];
        StuffHeroName[] names = ofClass.Length > 0 ? ofClass : ofGender;
        return names.Length > 0 ? names[random.Next(0, names.Length)].Name : LastResortName;
    }

    /// <summary>A name by which its bearer can be told from the others, to whose names it is added: if possible that of his look.</summary>
    public static string GetUnusedName(
        CharacterAppearance look, string heroClass, HashSet<string> takenNames, IStuff stuff, Random random)
    {
        if (stuff.Get<StuffHeroName>().WithKey(look.Key).FirstOrDefault(row => takenNames.Add(row.Name)) is { } own) return own.Name;

        string name = GetRandomName(look.Sex, heroClass, stuff, random);
        for (int draws = 1; !takenNames.Add(name) && draws < NameDraws; draws++)
            name = GetRandomName(look.Sex, heroClass, stuff, random);
        return name;
    }

    /// <summary>Those whose look the fewest people have: while one is free, nobody meets his double.</summary>
    /// <param name="choice">Whom there is to choose from.</param>
    /// <param name="lookOf">The key of his look.</param>
    /// <param name="seen">The looks that people have already, each as often as they do.</param>
    public static IEnumerable<T> LeastSeen<T>(IEnumerable<T> choice, Func<T, string> lookOf, IReadOnlyCollection<string> seen) =>
        Enumerable.MinBy(choice.GroupBy(one => seen.Count(look => look == lookOf(one))), group => group.Key) ?? Enumerable.Empty<T>();

    /// <summary>The looks of invented opponents. A promoted class uses those of its main class.</summary>
    public static IEnumerable<CharacterAppearance> LooksForArena(IStuff stuff) => stuff.Get<CharacterAppearance>()
        .Where(row => row.PvPFakeSquadUsage && stuff.Get<StuffHeroClass>().Find(row.Class)?.BaseClass == row.Class);

    /// <summary>A class of that master level and role with a look to match; failing that, the nearest class of any role.</summary>
    /// <param name="stuff">The tables.</param>
    /// <param name="random">Draws the class and the look.</param>
    /// <param name="level">The master level.</param>
    /// <param name="role">Any, or the one that the class should have.</param>
    /// <param name="seen">The looks to keep from if possible, each as often as somebody has it.</param>
    public static (CharacterAppearance Appearance, StuffHeroClass HeroClass) GetRandomCharacterForArena(
        IStuff stuff, Random random, int level, CharacterRoleEnum role, IReadOnlyCollection<string>? seen = null)
    {
        ILookup<string?, CharacterAppearance> looks = LooksForArena(stuff).ToLookup(string? (row) => row.Class);
        Table<StuffHeroClass> classes = stuff.Get<StuffHeroClass>();
        StuffHeroClass[] matching =
        [
            .. classes.Where(row => looks.Contains(row.BaseClass) && row.MasterLevel == level)
                .Where(row => role == CharacterRoleEnum.Any || row.Role == role),
        ];

        StuffHeroClass heroClass = matching.Length > 0 ? matching.GetRandomValue(random) : NearestOf(looks.GetRandomValue(random).Key);
        return (LeastSeen(looks[heroClass.BaseClass], look => look.Key, seen ?? []).GetRandomValue(random), heroClass);

        StuffHeroClass NearestOf(string? baseClass) =>
            classes.Where(row => row.BaseClass == baseClass && row.MasterLevel <= level).OrderByDescending(row => row.MasterLevel).First();
    }

    /// <summary>A look of that rarity or a lower one. Every class is equally likely, however many looks it has.</summary>
    /// <param name="rarity">The highest rarity.</param>
    /// <param name="stuff">The tables.</param>
    /// <param name="random">Draws the class and the look.</param>
    /// <param name="seen">The looks to keep from if possible, each as often as somebody has it.</param>
    public static CharacterAppearance GetRandomCharacterAppearanceForTavern(
        RarityEnum rarity, IStuff stuff, Random random, IReadOnlyCollection<string>? seen = null)
    {
        ILookup<string, CharacterAppearance> looks =
            stuff.Get<CharacterAppearance>().Where(row => row.Rarity <= rarity && row.TavernDropEnabled > 0).ToLookup(row => row.Class);
        if (looks.Count == 0)
            throw new InvalidOperationException($"[GetRandomCharacterAppearanceForTavern] cannot find class for rarity {rarity}`");

        return LeastSeen(looks.GetRandomValue(random), look => look.Key, seen ?? []).GetRandomValue(random);
    }
}
