namespace Brassfold.Cinderlot.Lib;

/// <summary>Converts map cells to and from their messages.</summary>
public static class CellExtentions
{
    public static Int2 ToCell(this Msg.Int2Response message) => new(message.X, message.Y);

    public static Msg.Int2Response ToMessage(this Int2 cell) => new(cell.x, cell.y);

    public static Int2[] ToCells(this Msg.PathData message) => [.. message.Path.Select(ToCell)];
}
