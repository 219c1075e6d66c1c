namespace Brassfold.Cinderlot.Model;

/// <summary>How an arena rank is displayed.</summary>
public enum ShowType
{
    None = 0,
    Percent = 1,
    Number = 2,
}
