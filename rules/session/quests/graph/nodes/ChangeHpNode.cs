using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Heals or hurts the crew by a percentage of each hero's maximum health.</summary>
public sealed class ChangeHpNode(ushort id, int stage, int changeHp, IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.ChangeHp = changeHp;
}
