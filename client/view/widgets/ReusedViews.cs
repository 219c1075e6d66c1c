namespace Brassfold.Cinderlot.View;

/// <summary>
/// Reuses the rows of a list that is filled repeatedly. The rows keep their order, and those that are not needed are hidden.
/// </summary>
public sealed class ReusedViews<T> where T : Component
{
    private readonly List<T> views = [];
    private int used;

    public T Take(T template)
    {
        if (used == views.Count) views.Add(template.Clone());
        views[used].Owner.SetActive(true);
        return views[used++];
    }

    public void Free()
    {
        foreach (T view in views) view.Owner.SetActive(false);
        used = 0;
    }
}
