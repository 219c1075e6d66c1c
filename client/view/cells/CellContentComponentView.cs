namespace Brassfold.Cinderlot.View;

/// <summary>One part of a cell.</summary>
public abstract class CellContentComponentView : BaseBindableBehaviour
{
    public abstract void Initialize(ICellContentBaseViewModel viewModel);
}

/// <summary>A part that shows one ability of the content, and leaves the cell when the content lacks it.</summary>
public abstract class CellContentComponentView<T> : CellContentComponentView
{
    /// <summary>What leaves the cell together with the part.</summary>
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
