namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates heroes, and selects their names, classes and appearances.</summary>
public static class HeroFactory
{
    private const string AnyClass = "any";
    private const string DefaultName = "Dorvan";

    // All names may be taken, so the number of attempts is limited.
    private const int NameAttempts = 10;

    /// <summary>
    /// Creates a hero from a reward or an offer. If possible, his name is different from those of the <paramref name="crew"/>.
    /// </summary>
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
        return names.Length > 0 ? names[random.Next(0, names.Length)].Name : DefaultName;
    }

    /// <summary>
    /// Selects a name and adds it to the taken names. If possible, it is not taken yet and belongs to the hero's appearance.
    /// </summary>
    public static string GetUnusedName(
        CharacterAppearance look, string heroClass, HashSet<string> takenNames, IStuff stuff, Random random)
    {
        if (stuff.Get<StuffHeroName>().WithKey(look.Key).FirstOrDefault(row => takenNames.Add(row.Name)) is { } own) return own.Name;

        string name = GetRandomName(look.Sex, heroClass, stuff, random);
        for (int draws = 1; !takenNames.Add(name) && draws < NameAttempts; draws++)
            name = GetRandomName(look.Sex, heroClass, stuff, random);
        return name;
    }

    /// <summary>Returns the candidates with the least used appearances, so that heroes look different as long as possible.</summary>
    /// <param name="choice">The candidates.</param>
    /// <param name="keyOf">Returns the key of a candidate's appearance.</param>
    /// <param name="seen">
    /// The appearances that are already used. An appearance that is used several times also occurs several times.
    /// </param>
    public static IEnumerable<T> LeastUsed<T>(IEnumerable<T> choice, Func<T, string> keyOf, IReadOnlyCollection<string> seen) =>
        Enumerable.MinBy(choice.GroupBy(candidate => seen.Count(key => key == keyOf(candidate))), group => group.Key)
            ?? Enumerable.Empty<T>();

    /// <summary>
    /// The appearances of generated arena opponents. Only those of base classes are included, because a promoted class uses the appearances
    /// of its base class.
    /// </summary>
    public static IEnumerable<CharacterAppearance> GetArenaAppearances(IStuff stuff) => stuff.Get<CharacterAppearance>()
        .Where(row => row.PvPFakeSquadUsage && stuff.Get<StuffHeroClass>().Find(row.Class)?.BaseClass == row.Class);

    /// <summary>
    /// Selects a class with this master level and role, and a matching appearance. If there is no such class, selects one with any role
    /// and, if necessary, a lower master level.
    /// </summary>
    /// <param name="stuff">The tables.</param>
    /// <param name="random">The random generator.</param>
    /// <param name="level">The master level.</param>
    /// <param name="role">The role of the class, or <see cref="CharacterRoleEnum.Any"/>.</param>
    /// <param name="seen">Appearances to avoid if possible. An appearance that is used several times also occurs several times.</param>
    public static (CharacterAppearance Appearance, StuffHeroClass HeroClass) GetRandomCharacterForArena(
        IStuff stuff, Random random, int level, CharacterRoleEnum role, IReadOnlyCollection<string>? seen = null)
    {
        ILookup<string?, CharacterAppearance> appearances = GetArenaAppearances(stuff).ToLookup(string? (row) => row.Class);
        Table<StuffHeroClass> classes = stuff.Get<StuffHeroClass>();
        StuffHeroClass[] matching =
        [
            .. classes.Where(row => appearances.Contains(row.BaseClass) && row.MasterLevel == level)
                .Where(row => role == CharacterRoleEnum.Any || row.Role == role),
        ];

        StuffHeroClass heroClass =
            matching.Length > 0 ? matching.GetRandomValue(random) : FindNearest(appearances.GetRandomValue(random).Key);
        return (LeastUsed(appearances[heroClass.BaseClass], appearance => appearance.Key, seen ?? []).GetRandomValue(random), heroClass);

        StuffHeroClass FindNearest(string? baseClass) =>
            classes.Where(row => row.BaseClass == baseClass && row.MasterLevel <= level).OrderByDescending(row => row.MasterLevel).First();
    }

    /// <summary>
    /// Selects an appearance with at most this rarity. All classes are equally likely, even if they have different numbers of appearances.
    /// </summary>
    /// <param name="rarity">The highest possible rarity.</param>
    /// <param name="stuff">The tables.</param>
    /// <param name="random">The random generator.</param>
    /// <param name="seen">Appearances to avoid if possible. An appearance that is used several times also occurs several times.</param>
    public static CharacterAppearance GetRandomCharacterAppearanceForTavern(
        RarityEnum rarity, IStuff stuff, Random random, IReadOnlyCollection<string>? seen = null)
    {
        ILookup<string, CharacterAppearance> appearances =
            stuff.Get<CharacterAppearance>().Where(row => row.Rarity <= rarity && row.TavernDropEnabled > 0).ToLookup(row => row.Class);
        if (appearances.Count == 0)
            throw new InvalidOperationException($"[GetRandomCharacterAppearanceForTavern] cannot find class for rarity {rarity}`");

        return LeastUsed(appearances.GetRandomValue(random), appearance => appearance.Key, seen ?? []).GetRandomValue(random);
    }
}
