using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>The heroes whom a player is expected to bring to a fight of a given level, as content/README.md describes them.</summary>
internal sealed class ExpectedSquad(IStuff stuff, Random random)
{
    private const int LevelWithTrinkets = 37;
    private const int LevelWithMods = 44;

    private static readonly string[] Armor = ["armor_road_vest"];
    private static readonly string[] ArmorAndTrinkets = [.. Armor, "jewelry_sunday_boots", "jewelry_slow_watch"];
    private static readonly string[] Mods = ["mod_speed_epic", "mod_endurance_epic"];

    private static readonly string[] Classes = ["gunner", "bomber", "medic", "defender"];

    private static readonly (int FromLevel, RarityEnum Heroes, RarityEnum Gear)[] Stages =
    [
        (1, RarityEnum.Common, RarityEnum.None),
        (4, RarityEnum.Common, RarityEnum.Common),
        (9, RarityEnum.Common, RarityEnum.Uncommon),
        (14, RarityEnum.Uncommon, RarityEnum.Uncommon),
        (20, RarityEnum.Uncommon, RarityEnum.Rare),
        (26, RarityEnum.Rare, RarityEnum.Epic),
        (37, RarityEnum.Epic, RarityEnum.Legendary),
        (44, RarityEnum.Legendary, RarityEnum.Legendary),
    ];

    private readonly IdGenerator ids = new();
    private readonly ItemFactory items = new(stuff);

    /// <summary>Every call rolls looks, stats and gear anew.</summary>
    public Hero[] Roll(int level) => [.. Classes.Select(classKey => Roll(classKey, level))];

    private Hero Roll(string classKey, int level)
    {
        (_, RarityEnum rarity, RarityEnum gear) = Stages.Last(stage => stage.FromLevel <= level);
        CharacterAppearance look = stuff.Get<CharacterAppearance>().Where(row => row.Class == classKey).GetRandomValue(random);
        Hero hero = HeroFactory.Create(look.Key, rarity, ids, stuff, random);
        while (hero.Level < level)
        {
            if (hero.MasterLevelUpgradeRequired) hero.PromoteHero(hero.OfferedClasses.First());
            hero.LevelUp();
        }

        if (gear == RarityEnum.None) return hero;

        string weapon = stuff.Get<EquipmentCommonTable>().First(row => row.Type == hero.ClassWeapon).Key;
        string[] mods = level < LevelWithMods ? [] : Mods;
        foreach ((int slot, string piece) in (level < LevelWithTrinkets ? Armor : ArmorAndTrinkets).Prepend(weapon).Index())
            hero.EquipEquipment(slot, items.CreateCommonEquipmentItem(piece, gear, mods, blacksmithLevel: 1, ids, random));
        return hero;
    }
}
