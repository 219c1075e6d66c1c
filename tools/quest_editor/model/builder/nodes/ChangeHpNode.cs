namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Changes the health of each hero in the car by a percentage of his maximum health.</summary>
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
