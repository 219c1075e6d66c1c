using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Starts a battle against a certain squad or a random squad of a threat level, and waits for the result.</summary>
public sealed class BattleNode(
    ushort id,
    int stage,
    string? enemyID,
    string backgroundKey,
    string enrageKey,
    IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    private readonly int threatLevel;

    public BattleNode(ushort id, int stage, int threatLevel, string backgroundKey, string enrageKey, IReadOnlyList<ITransition> transitions)
        : this(id, stage, enemyID: null, backgroundKey, enrageKey, transitions) => this.threatLevel = threatLevel;

    public string BackgroundKey => backgroundKey;

    public string EnrageKey => enrageKey;

    public override bool IsActive => true;

    protected override void AddContent(QuestInfo info) => info.Battle = enemyID is null
        ? new BattleInfo(threatLevel, BackgroundKey, EnrageKey)
        : new BattleInfo(enemyID, BackgroundKey, EnrageKey);
}
