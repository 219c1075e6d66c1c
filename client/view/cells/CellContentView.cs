namespace Brassfold.Cinderlot.View;

/// <summary>The square that shows anything that can be owned, paid or won. What it shows is up to the parts beside it.</summary>
public sealed class CellContentView : Behaviour
{
    private readonly List<CellContentView> shown = [];

    private CellContentHoldHandlerView HoldHandler =>
        Part<CellContentHoldHandlerView>() ?? throw new NullReferenceException("CellContentHoldHandlerView is null");

    /// <summary>Makes a cell from this template; without a parent it stands beside the template.</summary>
    public CellContentView Show(ICellContentBaseViewModel content, Transform? parent = null)
    {
        CellContentView cell = this.CloneChild(parent ?? Transform.Parent);
        cell.Initialize(content);
        return cell;
    }

    /// <summary>Makes a cell for each content, in place of those that were last shown so.</summary>
    public void ShowOnly(IEnumerable<ICellContentBaseViewModel> contents)
    {
        shown.DestroyAll();
        shown.AddRange(contents.Select(content => Show(content)));
    }

    /// <summary>As above, for one content or none.</summary>
    public void ShowOnly(ICellContentBaseViewModel? content) => ShowOnly(content is null ? [] : [content]);

    /// <summary>Once for each cell: the parts that this content has no use for are gone for good.</summary>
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
