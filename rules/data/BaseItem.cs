namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A row of a table. It stores its line number, so that later checks can report the position of a mistake.</summary>
public abstract class BaseItem
{
    private string file = "";
    private int line;

    /// <summary>The position of the cell that contains the property.</summary>
    public Place At(string propertyName) =>
        new(file, line, GetType().GetProperty(propertyName) is { } property ? RowType.ColumnOf(property) : propertyName);

    internal void SetOrigin(string fileName, int lineNumber)
    {
        file = fileName;
        line = lineNumber;
    }
}
