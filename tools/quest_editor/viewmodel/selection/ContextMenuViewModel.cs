namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IContextMenuViewModel : IViewModel
{
    IContextViewModel Context { get; }
    IReadOnlyModelItem<IContextProviderViewModel?> CurrentContext { get; }
    Vector2 Position { get; }
}

public interface IContextMenuViewModel<T> : IContextMenuViewModel where T : class
{
    /// <summary>The selected element if it has this type, otherwise null.</summary>
    IReadOnlyModelItem<T?> CurrentContextT { get; }
}

/// <summary>Tells a panel which element is selected. Active while this element has the type of the panel.</summary>
public abstract class ContextMenuViewModel<T> : BaseBindable, IContextMenuViewModel<T> where T : class
{
    private readonly ModelItem<T?> current = new(null);
    private readonly ModelItem<bool> isActive = new(false);

    protected ContextMenuViewModel(IContextViewModel context)
    {
        Context = context;
        Bind(context.Current, Follow);
    }

    public IContextViewModel Context { get; }
    public IReadOnlyModelItem<IContextProviderViewModel?> CurrentContext => Context.Current;
    public Vector2 Position => Context.Position;
    public IReadOnlyModelItem<T?> CurrentContextT => current;
    public IReadOnlyModelItem<bool> IsActive => isActive;

    private void Follow(IContextProviderViewModel? target)
    {
        current.Set(target as T);
        isActive.Set(target is T);
    }
}
