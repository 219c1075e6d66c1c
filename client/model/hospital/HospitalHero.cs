using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Hospital;

public interface IHospitalHero : IHeroWithTimer
{
    ITimerModel Timer { get; }

    HeroActivity IHeroWithTimer.Activity => HeroActivity.Hospital;
}

/// <summary>A fallen hero and the time until he has recovered.</summary>
public sealed class HospitalHero : IHospitalHero
{
    private readonly TimeProvider clock;
    private readonly TimerModel timer;

    public HospitalHero(Hero hero, TimerInitializeData healing, TimeProvider clock)
    {
        this.clock = clock;
        Hero = hero;
        timer = new TimerModel(clock);
        timer.Initialize(healing);
    }

    public Hero Hero { get; }
    public ITimerModel Timer => timer;
    public long ReturningTime => clock.GetLocalNow().Ticks + timer.TimeLeft.Ticks;

    IHero IHeroWithTimer.Hero => Hero;
}
