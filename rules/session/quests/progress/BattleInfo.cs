namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>A battle that a quest requires, either against a certain squad or against a random squad of a threat level.</summary>
public sealed class BattleInfo(string key, string backgroundKey, string enrageKey)
{
    public BattleInfo(int threatLevel, string backgroundKey, string enrageKey) : this("", backgroundKey, enrageKey) =>
        ThreatLevel = threatLevel;

    public string Key => key;
    public int ThreatLevel { get; }
    public string BackgroundKey => backgroundKey;
    public string EnrageKey => enrageKey;
    public bool IsGenerated => Key == "";

    public static BattleInfo? Fill(BattleInfo? target, BattleInfo? other) => target is null || other is null
        ? target ?? other
        : throw new InvalidOperationException("A step of a quest cannot contain two battles");
}
