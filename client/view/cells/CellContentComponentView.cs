namespace Brassfold.Cinderlot.View;

/// <summary>A component of a cell that shows one aspect of the content or handles the player's input.</summary>
public abstract class CellContentComponentView : BaseBindableBehaviour
{
    public abstract void Initialize(ICellContentBaseViewModel viewModel);
}

/// <summary>A component for content of type <typeparamref name="T"/>. It removes itself from cells with other content.</summary>
public abstract class CellContentComponentView<T> : CellContentComponentView
{
    /// <summary>The objects that are removed together with the component.</summary>
    protected virtual IEnumerable<Component> Pieces => [];

    public sealed override void Initialize(ICellContentBaseViewModel viewModel)
    {
        if (viewModel is T content)
        {
            OnInitialize(content);
            return;
        }

        foreach (Component piece in Pieces) piece.Owner.Destroy();
        Destroy();
    }

    protected abstract void OnInitialize(T viewModel);
}
