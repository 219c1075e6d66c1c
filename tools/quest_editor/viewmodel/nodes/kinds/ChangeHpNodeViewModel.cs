namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IChangeHpNodeViewModel : INodeViewModel
{
    /// <summary>The change in percent of each hero's maximum health. Negative values are damage.</summary>
    IReadOnlyModelItem<int> HP { get; }

    void SetHP(int hp);
}

public sealed class ChangeHpNodeViewModel(Editing.IChangeHpNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IChangeHpNodeViewModel
{
    public IReadOnlyModelItem<int> HP => node.HP;

    public void SetHP(int hp) => node.SetHP(hp);
}
