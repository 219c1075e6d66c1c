namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IChangeHpNodeViewModel : INodeViewModel
{
    /// <summary>The percentage of his maximum health that each hero in the car gains. With a negative value, he loses health.</summary>
    IReadOnlyModelItem<int> HP { get; }

    void SetHP(int hp);
}

public sealed class ChangeHpNodeViewModel(Editing.IChangeHpNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IChangeHpNodeViewModel
{
    public IReadOnlyModelItem<int> HP => node.HP;

    public void SetHP(int hp) => node.SetHP(hp);
}
