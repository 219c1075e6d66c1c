using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed partial class Seed
{
    /// <summary>Adds common gunners until the player has this many heroes at home.</summary>
    public Seed FillTavern(int heroes)
    {
        while (Player.Heroes.Count < heroes)
            Hire("hero_gunner_m", RarityEnum.Common);
        return this;
    }

    /// <summary>Replaces the heroes at home with one hero of each appearance.</summary>
    public Seed Everybody()
    {
        foreach (Hero hero in Player.Heroes.ToArray()) Player.Heroes.Remove(hero);
        foreach (CharacterAppearance look in Stuff.Get<CharacterAppearance>()) Hire(look.Key, RarityEnum.Common);
        return this;
    }

    /// <summary>Moves the first hero at home to the hospital.</summary>
    public Seed Injure(TimeSpan healingTime, TimeProvider clock)
    {
        var patient = Player.Heroes[0];
        Player.Heroes.Remove(patient);
        Player.Hospital.AddHeroFromSave(patient, new TimerInterval(clock, healingTime));
        return this;
    }

    private void Hire(string look, RarityEnum rarity) =>
        Player.Heroes.Add(HeroFactory.Create(look, rarity, Player.IdGenerator, Stuff, Player.Random, Player.AllHeroes));
}
