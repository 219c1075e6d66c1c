namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IReadonlyContextViewModel
{
    IReadOnlyModelItem<IContextProviderViewModel?> Current { get; }

    /// <summary>Where the right button was pressed on it, in pixels of the screen; zero when it was chosen in any other way.</summary>
    Vector2 Position { get; }
}

/// <summary>What is chosen in the whole editor: the toolbar and the panel on the right follow it.</summary>
public interface IContextViewModel : IReadonlyContextViewModel
{
    void Push(IContextProviderViewModel? target);

    void Push(IContextProviderViewModel? target, Vector2 position);
}

public sealed class ContextViewModel : IContextViewModel
{
    private readonly ModelItem<IContextProviderViewModel?> current = new(null);

    public IReadOnlyModelItem<IContextProviderViewModel?> Current => current;

    public Vector2 Position { get; private set; }

    public void Push(IContextProviderViewModel? target) => Push(target, Vector2.Zero);

    public void Push(IContextProviderViewModel? target, Vector2 position)
    {
        Position = position;
        current.Set(target);
    }
}
