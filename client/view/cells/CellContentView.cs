namespace Brassfold.Cinderlot.View;

/// <summary>A cell that shows, for example, an item, a price or a reward. The components on the same object show its parts.</summary>
public sealed class CellContentView : Behaviour
{
    private readonly List<CellContentView> shown = [];

    private CellContentHoldHandlerView HoldHandler =>
        Part<CellContentHoldHandlerView>() ?? throw new NullReferenceException("CellContentHoldHandlerView is null");

    /// <summary>
    /// Creates a cell from this template and adds it to <paramref name="parent"/>. If no parent is given, adds the cell to the template's
    /// own parent.
    /// </summary>
    public CellContentView Show(ICellContentBaseViewModel content, Transform? parent = null)
    {
        CellContentView cell = this.CloneChild(parent ?? Transform.Parent);
        cell.Initialize(content);
        return cell;
    }

    /// <summary>
    /// Creates a cell for each element of <paramref name="contents"/>. Destroys the cells that the previous call has created.
    /// </summary>
    public void ShowOnly(IEnumerable<ICellContentBaseViewModel> contents)
    {
        shown.DestroyAll();
        shown.AddRange(contents.Select(content => Show(content)));
    }

    /// <summary>
    /// Creates a single cell, or none if <paramref name="content"/> is null. Destroys the cells that the previous call has created.
    /// </summary>
    public void ShowOnly(ICellContentBaseViewModel? content) => ShowOnly(content is null ? [] : [content]);

    /// <summary>
    /// Shows the content in this cell. Must be called only once for each cell, because it permanently removes the components that are not
    /// needed.
    /// </summary>
    public void Initialize(ICellContentBaseViewModel cellContentBaseViewModel)
    {
        ArgumentNullException.ThrowIfNull(cellContentBaseViewModel);
        foreach (CellContentComponentView part in Owner.GetAll<CellContentComponentView>())
        {
            if (part.Enabled && part.Exists()) part.Initialize(cellContentBaseViewModel);
        }
    }

    public void OnTutorialClick() =>
        (Part<CellContentClickHandlerView>() ?? throw new NullReferenceException("CellContentClickHandlerView is null")).OnButtonClick();

    public void OnTutorialHold() => HoldHandler.OnPointerDown(null);

    public void OnTutorialHoldEnd() => HoldHandler.OnPointerUp(null);

    private T? Part<T>() where T : Component => Get<T>() is var part && part.Exists() ? part : null;
}
