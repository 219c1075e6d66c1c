namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Heals or hurts the crew by a percentage of their full health.</summary>
public interface IChangeHpNode : INode
{
    IReadOnlyModelItem<int> HP { get; }

    void SetHP(int hp);
}

public sealed class ChangeHpNode(Quests.IChangeHpNode target) : Node(target), IChangeHpNode
{
    public IReadOnlyModelItem<int> HP => target.HP;

    public void SetHP(int hp) => target.HP.Set(hp);
}
