using Brassfold.Cinderlot.Lib.Model;

namespace Brassfold.Cinderlot.Tests.Play;

// Adds well-known heroes, who have the same names and equipment in every test and every screenshot.
public sealed partial class Seed
{
    // The equipment is listed in this order: armour, two trinkets, weapon, two talismans. The digit before a key is the rarity of the item,
    // and "-" is an empty slot.
    private static readonly (string Name, string Look, RarityEnum Rarity, int Level, string Gear)[] KnownPeople =
    [
        ("Kestrel", "hero_gunner_w", RarityEnum.Legendary, 31,
            "4armor_road_vest 3jewelry_sunday_boots - 4weapon_second_hand_rifle talisman_two_thumbs -"),
        ("Bunker", "hero_defender_m", RarityEnum.SupaLegendary, 29, "- - - 5weapon_stop_sign - -"),
        ("Linden", "hero_medic_w", RarityEnum.Rare, 28,
            "2armor_oven_apron 1jewelry_sunday_boots - 3weapon_large_syringe talisman_lighter -"),
        ("Cricket", "hero_bomber_w", RarityEnum.Epic, 26,
            "1armor_door_coat 2jewelry_slow_watch 2jewelry_laurel_hat 3weapon_potato_masher talisman_good_bone -"),
        ("Bruno", "hero_gunner_m", RarityEnum.Rare, 22, "- - - 2weapon_quiet_crossbow - -"),
        ("Otto", "hero_bomber_m", RarityEnum.Rare, 21, "- - - 2weapon_loud_pistol - -"),
        ("Petra", "hero_defender_w", RarityEnum.Epic, 20,
            "2armor_door_coat 2jewelry_laurel_hat 1jewelry_sunday_boots 3weapon_stop_sign - -"),
        ("Tappet", "hero_tech_m", RarityEnum.Uncommon, 14, "0armor_road_vest - - 1weapon_long_screwdriver - -"),
    ];

    /// <summary>Replaces the heroes at home with the well-known ones.</summary>
    public Seed NamedHeroes()
    {
        foreach (Hero hero in Player.Heroes.ToArray()) Player.Heroes.Remove(hero);
        foreach ((string name, string look, RarityEnum rarity, int level, string gear) in KnownPeople)
        {
            var hero = new Hero(Player.IdGenerator.GenerateHeroId(), look, rarity, name, Stuff, Player.Random);
            Train(hero, level);
            Equip(hero, gear.Split(' '));
            Player.Heroes.Add(hero);
        }

        return this;
    }

    private static void Train(Hero hero, int level)
    {
        while (hero.Level < level)
        {
            if (hero.MasterLevelUpgradeRequired) hero.PromoteHero(hero.OfferedClasses.First());
            hero.LevelUp();
        }
    }

    private void Equip(Hero hero, string[] gear)
    {
        var factory = new ItemFactory(Stuff);
        for (int slot = 0; slot < gear.Length; slot++)
        {
            if (gear[slot] == "-") continue;

            if (slot >= 4) hero.EquipTalisman(slot - 4, factory.CreateTalismanItem(gear[slot], Player.IdGenerator, Player.Random));
            else hero.EquipEquipment(slot, factory.CreateCommonEquipmentItem(
                gear[slot][1..], (RarityEnum)(gear[slot][0] - '0'), modKeys: [], blacksmithLevel: 1, Player.IdGenerator, Player.Random));
        }
    }
}
