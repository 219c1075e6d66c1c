namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>A hero who is away until a known time.</summary>
public interface IHeroWithTimer
{
    /// <summary>The time when the hero returns, in ticks of the local clock.</summary>
    long ReturningTime { get; }

    IHero Hero { get; }

    HeroActivity Activity { get; }
}

public interface IHeroPushCar : IHeroWithTimer
{
    HeroActivity IHeroWithTimer.Activity => HeroActivity.Pushing;
}

public interface IHeroOnMission : IHeroWithTimer
{
    HeroActivity IHeroWithTimer.Activity => HeroActivity.OnMission;
}
