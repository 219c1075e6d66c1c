namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

public interface IBattleAnalyzerEnemyModel
{
    string AppearanceKey { get; }

    /// <summary>The localisation key of the enemy's name.</summary>
    string Name { get; }

    RarityEnum Rarity { get; }
    bool IsDead { get; }
}

/// <summary>Contains the forecast for one enemy.</summary>
public sealed class BattleAnalyzerEnemyModel(string appearanceKey, string name, RarityEnum rarity, bool isDead) : IBattleAnalyzerEnemyModel
{
    public string AppearanceKey => appearanceKey;
    public string Name => name + "_name";
    public RarityEnum Rarity => rarity;
    public bool IsDead => isDead;
}
