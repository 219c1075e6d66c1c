namespace Brassfold.Cinderlot.Model.Creatures.Hero;

public enum HeroActivity
{
    Free,
    WaitForUnload,
    Pushing,
    OnMission,
    Hospital,
}

public interface IHeroWithActivity
{
    IHero Hero { get; }
    bool HasTimer { get; }
    long ReturningTime { get; }
    HeroActivity HeroActivity { get; }
}

/// <summary>A hero and his current activity. If the time of his return is known, this class contains it, too.</summary>
public sealed class HeroWithActivity(IHero hero, HeroActivity activity) : IHeroWithActivity
{
    private readonly IHeroWithTimer? heroWithTimer;

    public HeroWithActivity(IHeroWithTimer heroWithTimer) : this(heroWithTimer.Hero, heroWithTimer.Activity) =>
        this.heroWithTimer = heroWithTimer;

    public IHero Hero { get; } = hero;

    public HeroActivity HeroActivity { get; } = activity;

    public bool HasTimer => heroWithTimer is not null;

    public long ReturningTime => heroWithTimer?.ReturningTime ?? throw new InvalidOperationException("Hero with timer not initialized");
}
