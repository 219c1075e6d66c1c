using Brassfold.Cinderlot.Lib.Model;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed partial class Seed
{
    /// <summary>Adds common gunners until the player has this many heroes at home.</summary>
    public Seed FillTavern(int heroes)
    {
        while (Player.Heroes.Count < heroes)
            Player.Heroes.Add(HeroFactory.Create("hero_gunner_m", RarityEnum.Common, Player.IdGenerator, Stuff, Player.Random));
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
}
