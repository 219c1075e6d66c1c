namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IReadonlyContextViewModel
{
    IReadOnlyModelItem<IContextProviderViewModel?> Current { get; }

    /// <summary>
    /// The position of the right click that selected the element, in pixels. Zero if the element was selected in another way, or after the
    /// menu has been closed.
    /// </summary>
    Vector2 Position { get; }
}

/// <summary>Contains the selected element of the editor. The toolbar and the panel on the right show its commands and properties.</summary>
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
