namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A class of heroes: its skills, its gear and the classes that it can be promoted to.</summary>
public sealed class StuffHeroClass : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public ClassTypeEnum Type { get; init; }

    [DataList("Skill")]
    public IReadOnlyList<string> Skills { get; init; } = [];

    /// <summary>The equipment type of the weapons that the class can wield.</summary>
    [RefersTo<EquipmentCommonTable>(nameof(EquipmentCommonTable.Type))]
    public string ClassWeapon { get; init; } = "";

    /// <summary>How many talismans a hero can wear.</summary>
    public int TalismanAmount { get; init; }

    /// <summary>The item that a promotion into this class costs, or "None".</summary>
    [RefersTo<StuffQuestItems>]
    public string ClassItem { get; init; } = "";

    /// <summary>The evasion that the class begins with. It does not grow with the level.</summary>
    public decimal AmountEvasion { get; init; }

    [DataDictValues("ResAmount")]
    public IReadOnlyDictionary<StatType, int> Resistances { get; init; } = new Dictionary<StatType, int>();

    /// <summary>The classes that this one can be promoted to. "None" stands for no class.</summary>
    [DataList("Master")]
    public IReadOnlyList<string> Masters { get; init; } = [];

    /// <summary>The stat points that a promotion into the class gives.</summary>
    [DataDict("BonusParam", "BonusAmount", skipKey: "None")]
    public IReadOnlyDictionary<StatType, int> Bonuses { get; init; } = new Dictionary<StatType, int>();

    public CharacterRoleEnum Role { get; init; }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public string LocaleNameKey => "classname_" + Key;

    /// <summary>The depth in a promotion chain: 1 for a main class, 0 for a class that no chain reaches.</summary>
    public int MasterLevel { get; private set; }

    /// <summary>The main class at which its promotion chain starts.</summary>
    public string? BaseClass { get; private set; }

    /// <summary>Tells classes apart by their keys. It does not order them.</summary>
    public int CompareTo(object? other) => other is not StuffHeroClass heroClass ? -1 : heroClass.Key == Key ? 0 : 1;

    internal void Setup(int masterLevel, string baseClass)
    {
        MasterLevel = masterLevel;
        BaseClass = baseClass;
    }
}
