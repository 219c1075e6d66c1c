using System.Security.Cryptography;
using System.Text;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>The heroes that a player is expected to have at a given level, as described in content/README.md.</summary>
internal sealed class ExpectedSquad(IStuff stuff)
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

    /// <summary>Creates four heroes. The number is a random seed, which determines their appearances and stats.</summary>
    /// <param name="ahead">The number of heroes that have already reached the next level and have its equipment.</param>
    public Hero[] Roll(int level, int number, int ahead = 0) =>
        [.. Classes.Select((classKey, place) => Roll(classKey, (place + number) % Classes.Length < ahead ? level + 1 : level, number))];

    private Hero Roll(string classKey, int level, int number)
    {
        (_, RarityEnum rarity, RarityEnum gear) = Stages.Last(stage => stage.FromLevel <= level);
        var random = new Random(Draw(classKey, number));

        // Draws a fixed random number for each appearance and chooses the appearance with the lowest number. If designers add an
        // appearance, only a few squads change.
        CharacterAppearance appearance =
            stuff.Get<CharacterAppearance>().Where(row => row.Class == classKey).MinBy(row => Draw(row.Key, number))!;
        Hero hero = HeroFactory.Create(appearance.Key, rarity, ids, stuff, random);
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

    private static int Draw(string name, int number) =>
        BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{name} {number}"))) & int.MaxValue;
}
