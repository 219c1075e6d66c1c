namespace Brassfold.Cinderlot.View;

/// <summary>A part that shows its one piece while a flag of the content is set.</summary>
public abstract class CellContentMarkView<T>(Func<T, IReadOnlyModelItem<bool>> flag) : CellContentComponentView<T>
{
    protected abstract Image Mark { get; }

    protected override IEnumerable<Component> Pieces => [Mark];

    protected override void OnInitialize(T viewModel) => Bind(flag(viewModel), Mark.Owner.SetActive);
}

/// <summary>The shade and the large padlock over what is not available.</summary>
public sealed class CellContentBlockView() : CellContentMarkView<ICellContentBlockViewModel>(content => content.IsBlocked)
{
    private Image faderImage = null!;

    protected override Image Mark => faderImage;
}

/// <summary>The small padlock on what the player has protected.</summary>
public sealed class CellContentLockView() : CellContentMarkView<ICellContentLockViewModel>(content => content.IsLocked)
{
    private Image lockIconImage = null!;

    protected override Image Mark => lockIconImage;
}

/// <summary>The light rim of a cell that asks for attention.</summary>
public sealed class CellContentHighlightingView() : CellContentMarkView<ICellContentHighlightingViewModel>(content => content.IsHighlighted)
{
    private Image highlightingImage = null!;

    protected override Image Mark => highlightingImage;
}

/// <summary>The brass frame of a chosen cell.</summary>
public sealed class CellContentSelectedView() : CellContentMarkView<ICellContentSelectableViewModel>(content => content.Selected)
{
    private Image selectedImage = null!;

    protected override Image Mark => selectedImage;
}
