namespace Brassfold.Cinderlot.Model.Avanpost;

public interface IFactionInfo
{
    string Key { get; }
    LevelContainerWithBonuses FactionLevel { get; }

    /// <summary>
    /// Whether the faction is shown. It is hidden until the player has been offered one of its missions or has gained reputation with it.
    /// </summary>
    IReadOnlyModelItem<bool> IsAvailable { get; }

    bool IsBigFaction { get; }
}

/// <summary>The player's reputation with one faction.</summary>
public sealed class FactionInfo : IFactionInfo
{
    private readonly ModelItem<bool> isAvailable = new(false);

    public FactionInfo(string key, bool isBigFaction, ILevels levelStuff, int maxLevel, float bonusCoef)
    {
        Key = key;
        IsBigFaction = isBigFaction;
        FactionLevel.Init(levelStuff, maxLevel, bonusCoef);
    }

    public string Key { get; }

    public LevelContainerWithBonuses FactionLevel { get; } = new();

    public IReadOnlyModelItem<bool> IsAvailable => isAvailable;

    public bool IsBigFaction { get; }

    public void Set(int level, int currentPoints) => FactionLevel.Set(level, currentPoints);

    public void UpdateVisible(bool isVisible) => isAvailable.Set(isVisible);
}
