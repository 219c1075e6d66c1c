namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One of the player's heroes. Levels, promotions, equipment and talismans improve him.</summary>
public sealed class Hero : Creature, IHeroCreature
{
    private readonly List<string> masterClasses = [];
    private readonly Random rand;

    /// <summary>Creates a new hero with random stats.</summary>
    public Hero(ulong id, string appearanceKey, RarityEnum rarity, string name, IStuff stuff, Random random)
        : this(id, appearanceKey, rarity, name, stuff.Get<CharacterAppearance>().Row(appearanceKey).Class, stuff, random)
    {
        decimal deviation = stuff.GlobalVariables.Random.CharacterParamRandom;
        foreach ((StatType type, decimal share) in Appearance.StatChances)
            stats.AddStat(type, RandomHelper.Randomize(Mathf.RoundToInt(RarityRow.PointsAmount * share), rand, deviation, mercy: 0));
        Reset();
    }

    /// <summary>Creates a hero of a new player's squad, with the stats from the table.</summary>
    public Hero(TutorialStartSquad row, ulong id, IStuff stuff, Random random)
        : this(id, row.Aperance, RarityEnum.Common, row.Name, stuff.Get<CharacterAppearance>().Row(row.Aperance).Class, stuff, random)
    {
        AddStats(row.Stats);
        Reset();
    }

    /// <summary>
    /// Creates a hero from the saved record. Everything that depends only on his class, such as his role, comes from the current tables.
    /// </summary>
    public Hero(
        Save.V16.Hero save,
        IEnumerable<KeyValuePair<int, EquipmentItem>> equipment,
        IEnumerable<KeyValuePair<int, TalismanItem>> talismans,
        IStuff stuff,
        Random random)
        : base(stuff, bonusHitChance: 0)
    {
        rand = random;
        Id = save.Id;
        Key = save.Key;
        Class = save.ClassKey;
        Name = save.Name;
        AppearanceKey = save.ApperanceKey;
        Rarity = (RarityEnum)save.Rarity;
        Level = Math.Max(1, save.Level);
        MasterLevel = Math.Max(1, save.MasterLevel);
        ResidualUnallocatedPoints = save.ResidualUnallocatedPoints;
        PowerCoeffs = FindPowerCoeffs();
        AddStats(save.Stats);

        StuffHeroClass heroClass = stuff.Get<StuffHeroClass>().Row(Class);
        Skills = SkillFactory.Create(heroClass.Skills, stuff);
        Role = heroClass.Role;
        ClassWeapon = heroClass.ClassWeapon;
        SetDefences(heroClass);
        TalismanCount = heroClass.TalismanAmount;

        // If an update of the tables has moved his last promotion to a higher level, the hero is raised to that level.
        while (Level < LevelOfLastPromotion)
            LevelUp();

        Equipment.Set(equipment);
        Talismans.Set(FixLastSlot(talismans));
        masterClasses.AddRange(save.MasterClasses);
        Health = save.Health;
        CurrentCValue = save.CurrentCValue;
        SelectedTactic = save.SelectedTactic;
        IsAutoControl = save.IsAutoControl;
    }

    private Hero(ulong id, string appearanceKey, RarityEnum rarity, string name, string classKey, IStuff stuff, Random random)
        : base(stuff, bonusHitChance: 0)
    {
        rand = random;
        Id = id;
        AppearanceKey = appearanceKey;
        Rarity = rarity;
        Name = name;

        StuffHeroClass heroClass = stuff.Get<StuffHeroClass>().Row(classKey);
        SetClass(heroClass);
        SetDefences(heroClass);
        PowerCoeffs = FindPowerCoeffs();
    }

    public int Level { get; private set; } = 1;

    /// <summary>1 plus the number of promotions.</summary>
    public int MasterLevel { get; private set; } = 1;

    public string ClassWeapon { get; private set; } = "";

    public int TalismanCount { get; private set; }

    public int SelectedTactic { get; set; }

    public bool IsAutoControl { get; set; }

    /// <summary>The fraction of a stat point that is left over after a level-up. It is added to the points of the next level.</summary>
    public decimal ResidualUnallocatedPoints { get; private set; }

    /// <summary>
    /// The increase of the hit chance after a miss with an effect that cannot be dodged. It is kept between battles, until <see
    /// cref="Reset"/>.
    /// </summary>
    public decimal CurrentCValue { get; set; }

    /// <summary>The classes chosen at promotions, oldest first.</summary>
    public IReadOnlyList<string> MasterClasses => masterClasses;

    /// <summary>
    /// The power coefficients of the class that the hero had when he was hired or loaded. A promotion does not change them.
    /// </summary>
    public IReadOnlyDictionary<StatType, decimal> PowerCoeffs { get; }

    public override decimal PowerValue => PowerStats.All.Sum(type => CreatureStatsSum[type].Value * PowerCoeffs[type]);

    public bool IsMaxLevel => Level >= stuff.Get<CharacterLeveling>().Max(row => row.Level);

    /// <summary>Whether the hero must be promoted before he can reach the next level.</summary>
    public bool MasterLevelUpgradeRequired =>
        Level >= stuff.Get<CharacterUniParam>().Find(MasterLevel)?.MaxMasterLevel && !HasSkippedPromotion;

    /// <summary>The level that the client shows. It starts at 1 again after each promotion.</summary>
    public int LevelWithoutMasterLevelClasses => Level - LevelOfLastPromotion + 1;

    /// <summary>The keys of the classes to which the hero can be promoted.</summary>
    public IEnumerable<string> OfferedClasses => stuff.Get<StuffHeroClass>().Row(Key).Masters.Where(key => key != "None");

    /// <summary>
    /// Whether the hero has enough slots for all of his talismans. A change of the tables can have reduced the number of slots.
    /// </summary>
    public bool TalismansFit => Talismans.Items.Count <= TalismanCount && Talismans.Items.Keys.All(index => index <= TalismanCount);

    // An update of the tables may have inserted a class before the last one. Heroes of the last class then have fewer promotions than their
    // class now needs, but there is no class left for another promotion. They would wait for it forever.
    private bool HasSkippedPromotion => stuff.Get<StuffHeroClass>().Row(Key).MasterLevel > MasterLevel && !OfferedClasses.Any();

    private CharacterAppearance Appearance => stuff.Get<CharacterAppearance>().Row(AppearanceKey);

    private StuffHeroStartParam RarityRow => stuff.Get<StuffHeroStartParam>().Row(Rarity);

    private int LevelOfLastPromotion
    {
        get
        {
            Table<CharacterUniParam> ranks = stuff.Get<CharacterUniParam>();
            return MasterLevel == 1 ? 1 : (ranks.Find(MasterLevel - 1) ?? ranks[^1]).MaxMasterLevel;
        }
    }

    public override void Reset()
    {
        base.Reset();
        CurrentCValue = 0;
    }

    public void LevelUp()
    {
        Level++;
        decimal points = RarityRow.PointsPerLevel + ResidualUnallocatedPoints;
        ResidualUnallocatedPoints = points % 1;
        AllocatePointsToStats((int)points);
    }

    /// <summary>
    /// Adds stat points to the hero one by one. Each point increases a random stat, but stats that are too far below their expected value
    /// come first, and those that are too far above it come last.
    /// </summary>
    public void AllocatePointsToStats(int pointsCount)
    {
        int promotionPoints = masterClasses.Sum(key => stuff.Get<StuffHeroClass>().Row(key).Bonuses.Values.Sum());
        decimal earned = RarityRow.PointsAmount + (Level - 1) * RarityRow.PointsPerLevel + promotionPoints;
        var allocation = new StatAllocation(Appearance.StatChances, earned, stuff.GlobalVariables.Random.CharacterParamRandom);

        for (int point = 0; point < pointsCount; point++)
            stats.IncStat(allocation.Choose(Stats, rand));
        Reset();
    }

    public void PromoteHero(string classKey)
    {
        StuffHeroClass heroClass = stuff.Get<StuffHeroClass>().Row(classKey);
        SetClass(heroClass);
        AddStats(heroClass.Bonuses);
        SetDefences(heroClass);
        masterClasses.Add(classKey);
        MasterLevel++;
        SelectedTactic = 0;
        Reset();
    }

    /// <summary>The experience that the next level costs. After the last level, this is more than any player has.</summary>
    public Price.Price GenerateLevelUpCost(int currentLevel) =>
        PriceFactory.Create(CurrencyEnum.Exp, stuff.Get<CharacterLeveling>().Find(currentLevel + 1)?.Xp ?? int.MaxValue);

    public void EquipEquipment(int index, EquipmentItem item)
    {
        Equipment.Add(index, item);
        Reset();
    }

    public void UnequipEquipment(int index)
    {
        Equipment.Remove(index);
        Reset();
    }

    public void EquipTalisman(int index, TalismanItem item)
    {
        Talismans.Add(index, item);
        Reset();
    }

    public void UnequipTalisman(int index)
    {
        Talismans.Remove(index);
        Reset();
    }

    // Moves a talisman from a slot that does not exist to a free one. An earlier version of the game counted the slots from 1 when it
    // upgraded the oldest records, so the number of the last slot is too high in them.
    private IEnumerable<KeyValuePair<int, TalismanItem>> FixLastSlot(IEnumerable<KeyValuePair<int, TalismanItem>> talismans)
    {
        Dictionary<int, TalismanItem> slots = new(talismans);
        int free = Enumerable.Range(0, TalismanCount).FirstOrDefault(slot => !slots.ContainsKey(slot), TalismanCount);
        if (slots.Remove(TalismanCount, out TalismanItem? last)) slots.Add(free, last);
        return slots;
    }

    private void SetClass(StuffHeroClass heroClass)
    {
        Skills = SkillFactory.Create(heroClass.Skills, stuff);
        Key = Class = heroClass.Key;
        Role = heroClass.Role;
        ClassWeapon = heroClass.ClassWeapon;
        TalismanCount = heroClass.TalismanAmount;
    }

    private void SetDefences(StuffHeroClass heroClass)
    {
        stats.SetStat(StatType.Evasion, heroClass.AmountEvasion);
        foreach ((StatType type, int value) in heroClass.Resistances)
            stats.SetStat(type, value);
    }

    private IReadOnlyDictionary<StatType, decimal> FindPowerCoeffs() =>
        stuff.Get<CharacterPowerCoeff>().Find(Class)?.Coeffs
        ?? throw new NullReferenceException($"Class - \"{Class}\" not found in stuff CharacterPowerCoeff");
}
