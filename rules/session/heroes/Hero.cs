namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One of the player's mercenaries, who grows by levels, promotions and what he is given to wear.</summary>
public sealed class Hero : Creature, IHeroCreature
{
    private readonly List<string> masterClasses = [];
    private readonly Random rand;

    /// <summary>A new hero, whose stats are rolled.</summary>
    public Hero(ulong id, string appearanceKey, RarityEnum rarity, string name, IStuff stuff, Random random)
        : this(id, appearanceKey, rarity, name, stuff.Get<CharacterAppearance>().Row(appearanceKey).Class, stuff, random)
    {
        decimal deviation = stuff.GlobalVariables.Random.CharacterParamRandom;
        foreach ((StatType type, decimal share) in Appearance.StatChances)
            stats.AddStat(type, RandomHelper.Randomize(Mathf.RoundToInt(RarityRow.PointsAmount * share), rand, deviation, mercy: 0));
        Reset();
    }

    /// <summary>A hero of a new player's squad, whose stats are given.</summary>
    public Hero(TutorialStartSquad row, ulong id, IStuff stuff, Random random)
        : this(id, row.Aperance, RarityEnum.Common, row.Name, stuff.Get<CharacterAppearance>().Row(row.Aperance).Class, stuff, random)
    {
        AddStats(row.Stats);
        Reset();
    }

    /// <summary>A saved hero. His defences and talisman slots follow the class table as it is today.</summary>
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
        Role = (CharacterRoleEnum)save.Role;
        Rarity = (RarityEnum)save.Rarity;
        ClassWeapon = save.ClassWeapon;
        Level = Math.Max(1, save.Level);
        MasterLevel = Math.Max(1, save.MasterLevel);
        ResidualUnallocatedPoints = save.ResidualUnallocatedPoints;
        Skills = SkillFactory.Create(save.Skills, stuff);
        PowerCoeffs = FindPowerCoeffs();
        AddStats(save.Stats);

        StuffHeroClass heroClass = stuff.Get<StuffHeroClass>().Row(Class);
        SetDefences(heroClass);
        TalismanCount = heroClass.TalismanAmount;

        // A promotion that has moved to a later level since he took it brings him up to that level.
        while (Level < LevelOfLastPromotion)
            LevelUp();

        Equipment.Set(equipment);
        Talismans.Set(WithinReach(talismans));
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
        TakeClass(heroClass);
        SetDefences(heroClass);
        PowerCoeffs = FindPowerCoeffs();
    }

    public int Level { get; private set; } = 1;

    /// <summary>1, and one more for each promotion.</summary>
    public int MasterLevel { get; private set; } = 1;

    public string ClassWeapon { get; private set; } = "";

    public int TalismanCount { get; private set; }

    public int SelectedTactic { get; set; }

    public bool IsAutoControl { get; set; }

    /// <summary>The fraction of a stat point that waits for the next level.</summary>
    public decimal ResidualUnallocatedPoints { get; private set; }

    /// <summary>What his last miss adds to his next roll, carried from battle to battle.</summary>
    public decimal CurrentCValue { get; set; }

    /// <summary>The classes taken at promotions, oldest first.</summary>
    public IReadOnlyList<string> MasterClasses => masterClasses;

    /// <summary>Those of the class that he had when he was hired or loaded: a promotion does not renew them.</summary>
    public IReadOnlyDictionary<StatType, decimal> PowerCoeffs { get; }

    public override decimal PowerValue => PowerStats.All.Sum(type => CreatureStatsSum[type].Value * PowerCoeffs[type]);

    public bool IsMaxLevel => Level >= stuff.Get<CharacterLeveling>().Max(row => row.Level);

    /// <summary>Whether he has to be promoted before he can gain another level.</summary>
    public bool MasterLevelUpgradeRequired => Level >= stuff.Get<CharacterUniParam>().Find(MasterLevel)?.MaxMasterLevel;

    /// <summary>His level as the client shows it, which starts again at 1 with every promotion.</summary>
    public int LevelWithoutMasterLevelClasses => Level - LevelOfLastPromotion + 1;

    /// <summary>The keys of the classes that he can be promoted to.</summary>
    public IEnumerable<string> OfferedClasses => stuff.Get<StuffHeroClass>().Row(Key).Masters.Where(key => key != "None");

    /// <summary>False when his class has lost talisman slots since he filled them.</summary>
    public bool TalismansFit => Talismans.Items.Count <= TalismanCount && Talismans.Items.Keys.All(index => index <= TalismanCount);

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

    /// <summary>Spreads points one by one, each to a stat that lags behind its share of all that he has earned.</summary>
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
        TakeClass(heroClass);
        AddStats(heroClass.Bonuses);
        SetDefences(heroClass);
        masterClasses.Add(classKey);
        MasterLevel++;
        SelectedTactic = 0;
        Reset();
    }

    /// <summary>The experience that the level after this one costs; more than anybody has when there is none.</summary>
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

    // In what was once upgraded from the oldest saves the slots were counted from 1, and the last one cannot be opened. Whatever lies
    // further out comes off.
    private IEnumerable<KeyValuePair<int, TalismanItem>> WithinReach(IEnumerable<KeyValuePair<int, TalismanItem>> talismans)
    {
        Dictionary<int, TalismanItem> slots = new(talismans);
        int free = Enumerable.Range(0, TalismanCount).FirstOrDefault(slot => !slots.ContainsKey(slot), TalismanCount);
        if (slots.Remove(TalismanCount, out TalismanItem? last)) slots.Add(free, last);
        return slots;
    }

    private void TakeClass(StuffHeroClass heroClass)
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
