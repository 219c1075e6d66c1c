namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A hero class with its skills, its equipment and its promotions.</summary>
public sealed class StuffHeroClass : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public ClassTypeEnum Type { get; init; }

    [DataList("Skill")]
    public IReadOnlyList<string> Skills { get; init; } = [];

    /// <summary>The equipment type of the weapons that the class can use.</summary>
    [RefersTo<EquipmentCommonTable>(nameof(EquipmentCommonTable.Type))]
    public string ClassWeapon { get; init; } = "";

    /// <summary>The number of talismans that a hero of this class can wear.</summary>
    public int TalismanAmount { get; init; }

    /// <summary>The item that a promotion to this class costs, or "None".</summary>
    [RefersTo<StuffQuestItems>]
    public string ClassItem { get; init; } = "";

    /// <summary>The basic evasion of every hero in this class. It does not increase with the level.</summary>
    public decimal AmountEvasion { get; init; }

    [DataDictValues("ResAmount")]
    public IReadOnlyDictionary<StatType, int> Resistances { get; init; } = new Dictionary<StatType, int>();

    /// <summary>The classes to which heroes of this class can be promoted. "None" is ignored.</summary>
    [DataList("Master")]
    public IReadOnlyList<string> Masters { get; init; } = [];

    /// <summary>The stat points that a hero gets when promoted to this class.</summary>
    [DataDict("BonusParam", "BonusAmount", skipKey: "None")]
    public IReadOnlyDictionary<StatType, int> Bonuses { get; init; } = new Dictionary<StatType, int>();

    public CharacterRoleEnum Role { get; init; }

    /// <summary>The localization key of the class's name.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public string LocaleNameKey => "classname_" + Key;

    /// <summary>The position in the promotion chain, beginning with 1 for a main class. 0 if the class is in no chain.</summary>
    public int MasterLevel { get; private set; }

    /// <summary>The main class at the beginning of the promotion chain.</summary>
    public string? BaseClass { get; private set; }

    /// <summary>Compares the keys of two classes. Returns 0 if they are equal. Other results do not define an order.</summary>
    public int CompareTo(object? other) => other is not StuffHeroClass heroClass ? -1 : heroClass.Key == Key ? 0 : 1;

    internal void Setup(int masterLevel, string baseClass)
    {
        MasterLevel = masterLevel;
        BaseClass = baseClass;
    }
}
