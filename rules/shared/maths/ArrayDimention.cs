namespace Brassfold.Cinderlot;

/// <summary>Converts a two-dimensional array to a one-dimensional array row by row, and back.</summary>
public static class ArrayDimention
{
    /// <summary>Returns all elements of a two-dimensional array, row by row.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static T[] Decrease<T>(this T[,] source) => [.. source.Cast<T>()];

    /// <summary>Splits a sequence into <paramref name="dim0"/> rows of equal length.</summary>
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
