namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>A bonus that increases the amount of one currency in the rewards of missions. The value is in percent.</summary>
public readonly record struct Bonus(CurrencyEnum Currency, int Value);

/// <summary>A level of fame, with the points that it requires and the number of missions that it allows per day.</summary>
public sealed record FameLevelStuff(int Level, int PointsRequire, int DailyMissionCount) : ILevelsStuff;

/// <summary>A level of reputation with a faction, and the points that it requires.</summary>
public sealed record FactionLevelStuff(int Level, int PointsRequire) : ILevelsStuff;

/// <summary>The level of the player's fame or reputation, with the bonuses that it adds to the rewards of missions.</summary>
public sealed class LevelContainerWithBonuses : LevelContainer
{
    private float bonusMod;

    public IReadOnlyList<Bonus> Bonuses { get; private set; } = [];

    public void Init(ILevels levelsStuffs, int maxLevel, float bonusMod)
    {
        Init(levelsStuffs, maxLevel);
        this.bonusMod = bonusMod;
    }

    protected override void BeforeChangeAction()
    {
        int percent = (int)(bonusMod * Level * 100);
        Bonuses = [new(CurrencyEnum.Soft, percent), new(CurrencyEnum.Exp, percent)];
    }
}
