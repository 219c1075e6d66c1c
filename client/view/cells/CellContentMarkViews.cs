namespace Brassfold.Cinderlot.View;

/// <summary>A component that shows an image while a property of the content, such as "selected", is true.</summary>
public abstract class CellContentMarkView<T>(Func<T, IReadOnlyModelItem<bool>> flag) : CellContentComponentView<T>
{
    protected abstract Image Mark { get; }

    protected override IEnumerable<Component> Pieces => [Mark];

    protected override void OnInitialize(T viewModel) => Bind(flag(viewModel), Mark.Owner.SetActive);
}

/// <summary>Shows a shade and a large padlock over content that is not available.</summary>
public sealed class CellContentBlockView() : CellContentMarkView<ICellContentBlockViewModel>(content => content.IsBlocked)
{
    private Image faderImage = null!;

    protected override Image Mark => faderImage;
}

/// <summary>Shows a small padlock on an item that the player has locked.</summary>
public sealed class CellContentLockView() : CellContentMarkView<ICellContentLockViewModel>(content => content.IsLocked)
{
    private Image lockIconImage = null!;

    protected override Image Mark => lockIconImage;
}

/// <summary>Shows a bright border around a highlighted cell.</summary>
public sealed class CellContentHighlightingView() : CellContentMarkView<ICellContentHighlightingViewModel>(content => content.IsHighlighted)
{
    private Image highlightingImage = null!;

    protected override Image Mark => highlightingImage;
}

/// <summary>Shows a brass frame around a selected cell.</summary>
public sealed class CellContentSelectedView() : CellContentMarkView<ICellContentSelectableViewModel>(content => content.Selected)
{
    private Image selectedImage = null!;

    protected override Image Mark => selectedImage;
}
