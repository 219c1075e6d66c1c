namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>So many percent more of a currency from each mission.</summary>
public readonly record struct Bonus(CurrencyEnum Currency, int Value);

/// <summary>A level of fame, and how many missions a day it allows.</summary>
public sealed record FameLevelStuff(int Level, int PointsRequire, int DailyMissionCount) : ILevelsStuff;

/// <summary>A level of standing with a faction.</summary>
public sealed record FactionLevelStuff(int Level, int PointsRequire) : ILevelsStuff;

/// <summary>Fame or a standing, with what its level adds to the pay of missions.</summary>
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
