namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>
/// The blacksmith of the workshop. He gets experience when the player crafts something or upgrades his cars, and makes better equipment
/// with each level.
/// </summary>
public sealed class Blacksmith
{
    private readonly StuffHelper stuffHelper;

    public Blacksmith(int level, int experience, StuffHelper stuffHelper)
    {
        this.stuffHelper = stuffHelper ?? throw new ArgumentNullException(nameof(stuffHelper));
        SetLevel(level);
        SetExperience(experience);
    }

    public int Level { get; private set; }

    /// <summary>The experience that the blacksmith has gained since he reached his current level.</summary>
    public int Experience { get; private set; }

    public bool IsMaxLevel { get; private set; }

    /// <summary>The experience required for the next level.</summary>
    public int LevelExperince { get; private set; }

    public float LevelProgress => Mathf.Clamp01((float)Experience / LevelExperince);

    public void SetLevel(int value)
    {
        if (value < 1) throw new ArgumentException("Level can't be less than 1", nameof(value));

        LevelExperince = stuffHelper.GetMaxBlacksmithLevelExperience(value + 1);
        IsMaxLevel = value == stuffHelper.GetBlacksmithMaxLevel();
        Level = value;
    }

    public void SetExperience(int value)
    {
        if (value < 0) throw new ArgumentException("Experience can't be negative", nameof(value));
        Experience = value;
    }

    /// <summary>Adds experience, which can be enough for several levels. Returns whether the level has increased.</summary>
    public bool AddExperience(int amount)
    {
        if (amount < 0) throw new ArgumentException("Amount must be positive", nameof(amount));

        int levelBefore = Level;
        long points = (long)Experience + amount;
        while (amount > 0 && !IsMaxLevel && points >= LevelExperince)
        {
            points -= LevelExperince;
            Upgrade();
        }

        SetExperience(int.CreateSaturating(points));
        return Level > levelBefore;
    }

    public void Upgrade()
    {
        if (IsMaxLevel) throw new InvalidOperationException("Blacksmith level is max.");

        SetLevel(Level + 1);
        SetExperience(0);
    }
}
