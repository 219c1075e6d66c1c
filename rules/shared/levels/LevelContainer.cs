namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A level with the points collected for the next one, such as a talisman's experience or a faction's respect.</summary>
public class LevelContainer : ICloneable<LevelContainer>
{
    private ILevels? levelsStuffs;

    public LevelContainer()
    {
    }

    public LevelContainer(ILevels levelsStuffs, int maxLevel) => Init(levelsStuffs, maxLevel);

    public LevelContainer(int level, int points, ILevels? levelsStuffs, int maxLevel)
    {
        this.levelsStuffs = levelsStuffs;
        MaxLevel = maxLevel;
        Set(level, points);
    }

    public LevelContainer(int level, int points, int maxLevel)
    {
        Set(level, points);
        MaxLevel = maxLevel;
    }

    public event Action? OnLevelChange;

    public ILevels LevelsStuffs => levelsStuffs ?? throw new InvalidOperationException("Level stuff not initialized");

    public bool Initialized => levelsStuffs is not null;

    public int Level { get; set; } = 1;

    public int MaxLevel { get; set; }

    public int Points { get; set; }

    public bool IsMaxLevel => Level >= MaxLevel;

    public int TotalPoints => LevelsStuffs.GetTotalPoints(Level, Points);

    public int PointsToNextLevel => LevelsStuffs.GetPointsToNextLevel(Level, MaxLevel);

    public void Init(ILevels levelsStuffs) => this.levelsStuffs = levelsStuffs;

    public void Init(ILevels levelsStuffs, int maxLevel)
    {
        Init(levelsStuffs);
        MaxLevel = maxLevel;
    }

    public int GetPointsToNextLevel(int level) => level > MaxLevel ? -1 : LevelsStuffs.GetPointsToNextLevel(level, MaxLevel);

    public void Set(int level, int points)
    {
        Level = level;
        Points = points;
        AnnounceChange();
    }

    public void AddPoints(int points) => AddPoints(points, out _);

    /// <summary>
    /// Adds points and increases the level as often as the points allow. At the highest level, the remaining points are lost.
    /// </summary>
    public void AddPoints(int points, out List<int> takenLevels)
    {
        takenLevels = [];
        while (!IsMaxLevel)
        {
            int needed = PointsToNextLevel;
            Points += points;
            if (Points < needed) break;

            Level++;
            takenLevels.Add(Level);
            points = Points - needed;
            Points = 0;
        }

        AnnounceChange();
    }

    public virtual LevelContainer Clone() => new(Level, Points, levelsStuffs, MaxLevel);

    /// <summary>Called before <see cref="OnLevelChange"/>, so that subclasses can first update data that depends on the level.</summary>
    protected virtual void BeforeChangeAction()
    {
    }

    private void AnnounceChange()
    {
        BeforeChangeAction();
        OnLevelChange?.Invoke();
    }
}
