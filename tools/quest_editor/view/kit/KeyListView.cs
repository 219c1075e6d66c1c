namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Suggests keys that contain the typed text. The arrow keys select a key, and Return or Tab inserts it.</summary>
public sealed class KeyListView : Behaviour
{
    private const int MaxRows = 12;

    private readonly List<ButtonView> rows = [];
    private ButtonView rowTemplate = null!;
    private string[] keys = [];
    private int marked = -1;

    public string? Marked => keys.ElementAtOrDefault(marked);

    /// <summary>Finds the keys that contain the text. Keys that start with the text come first.</summary>
    public static string[] Find(IEnumerable<string> keys, string typed) =>
    [
        .. keys.Where(key => key != "" && key.Contains(typed, StringComparison.OrdinalIgnoreCase)).Distinct()
            .OrderBy(key => !key.StartsWith(typed, StringComparison.OrdinalIgnoreCase)).ThenBy(key => key, StringComparer.Ordinal)
            .Take(MaxRows),
    ];

    public void Show(string[] found, Action<string> choose)
    {
        keys = found;
        foreach (string key in keys)
        {
            rows.Add(rowTemplate.Clone(row =>
            {
                row.Text!.Text = key;
                row.OnClick.Add(() => choose(key));
            }));
        }
    }

    public void Mark(int step)
    {
        marked = Math.Clamp(marked + step, 0, keys.Length - 1);
        for (int i = 0; i < rows.Count; i++) rows[i].IsChosen = i == marked;
    }
}
