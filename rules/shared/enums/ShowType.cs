namespace Brassfold.Cinderlot.Model;

/// <summary>The format in which the client displays an arena rank.</summary>
public enum ShowType
{
    None = 0,
    Percent = 1,
    Number = 2,
}
