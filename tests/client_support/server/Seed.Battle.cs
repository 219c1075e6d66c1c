using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed partial class Seed
{
    /// <summary>Unlocks all locations, and replaces the heroes at home with four armed heroes of this level.</summary>
    /// <remarks>The classes and promotions of the heroes are random.</remarks>
    public Seed Squad(int level)
    {
        Player.Garage.UnlockAll();
        foreach (Hero hero in Player.Heroes.ToArray()) Player.Heroes.Remove(hero);
        while (Player.Heroes.Count < 4) Player.Heroes.Add(Train(level));
        return this;
    }

    /// <summary>Marks the player's name as selected. Otherwise, the arena would first ask for a name.</summary>
    public Seed Named()
    {
        Player.PlayerInfo.IsNameSelected = true;
        return this;
    }

    private Hero Train(int level)
    {
        string look = Stuff.Get<CharacterAppearance>().GetRandomValue(Player.Random).Key;
        Hero hero = HeroFactory.Create(look, RarityEnum.Rare, Player.IdGenerator, Stuff, Player.Random, Player.AllHeroes);
        while (hero.Level < level)
        {
            if (hero.MasterLevelUpgradeRequired) hero.PromoteHero(hero.OfferedClasses.GetRandomValue(Player.Random));
            hero.LevelUp();
        }

        string weapon = Stuff.Get<EquipmentCommonTable>().First(row => row.Type == hero.ClassWeapon).Key;
        hero.EquipEquipment(0, new ItemFactory(Stuff).CreateCommonEquipmentItem(
            weapon, RarityEnum.Rare, modKeys: [], blacksmithLevel: 1, Player.IdGenerator, Player.Random));
        return hero;
    }
}
