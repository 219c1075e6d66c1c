namespace Brassfold.Cinderlot;

/// <summary>Turns a rectangular array into a flat one, row by row, and back.</summary>
public static class ArrayDimention
{
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static T[] Decrease<T>(this T[,] source) => [.. source.Cast<T>()];

    /// <summary>Cuts a sequence into <paramref name="dim0"/> rows, which must divide its length.</summary>
    public static T[,] Increase<T>(this IEnumerable<T> source, int dim0)
    {
        T[] flat = [.. source];
        int columns = flat.Length / dim0;

        var result = new T[dim0, columns];
        for (int i = 0; i < flat.Length; i++)
            result[i / columns, i % columns] = flat[i];
        return result;
    }
}
