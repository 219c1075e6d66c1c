namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ISelectableViewModel : IInteractableViewModel, IDisposable
{
    ushort ID { get; }
    IReadOnlyModelItem<string> QuestName { get; }
    IReadOnlyModelItem<bool> Saved { get; }
}

/// <summary>Base class of the cards and tabs that open a quest.</summary>
public abstract class SelectableVewModel(Editing.IQuest quest, ISelectorViewModel parent) : BaseBindable, ISelectableViewModel
{
    private bool disposed;

    public abstract IReadOnlyModelItem<bool> IsActive { get; }
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public ushort ID => quest.Target.LocalID;
    public IReadOnlyModelItem<string> QuestName => quest.Target.Name;
    public IReadOnlyModelItem<bool> Saved => quest.Saved;
    public IReadOnlyModelItemList<Editing.ITag> Tags => quest.Tags;

    protected Editing.IQuest Quest => quest;
    protected ISelectorViewModel Parent => parent;

    public void Select() => Command(parent.Select);

    public override void Dispose()
    {
        disposed = true;
        base.Dispose();
    }

    protected void Command(Action<ushort> command)
    {
        if (disposed) throw new ObjectDisposedException(GetType().Name);
        command(ID);
    }
}
